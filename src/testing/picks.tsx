import {act} from '@testing-library/react-native';
import type {ElementType, ReactElement} from 'react';
import {create, type ReactTestRenderer} from 'react-test-renderer';

import {PressableOpacity} from '@/components';
import type {ContestRenderTypes} from '@/constants/schema';
import {useGetMultiLineContest} from '@/screens/pickem/contest/useGetMultiLineContest';
import {Choice} from '@/screens/pickem/lines/Choice';
import {MultiLineQuestion} from '@/screens/pickem/lines/MultiLineQuestion';
import {useGetSquadPickSelection} from '@/screens/squad/contest/useGetSquadPickSelection';
import {SelectableSquadQuestion} from '@/screens/squad/picks/SelectableSquadQuestion';
import {clientBackendService} from '@/services/ClientBackendService';
import type {SquadQuestion} from '@/services/records';
import {
  selectContest,
  selectPickEmSelections,
  selectSquadActiveStatisticProperties,
  selectSquadSelections,
  store,
} from '@/store';

import {wrapper as Providers} from './providers';

/** Which contest of the sandbox is played as what. */
const contests = {multiLine: 'pick-em', wheels: 'whirlo'} satisfies {[type in ContestRenderTypes]?: string};

/** Beside what the test itself shows, which `screen` goes on to mean. */
async function show(element: ReactElement, use: (shown: ReactTestRenderer) => unknown) {
  let shown!: ReactTestRenderer;
  act(() => void (shown = create(<Providers>{element}</Providers>)));
  try {
    await act(async () => void (await use(shown)));
  } finally {
    act(() => shown.unmount());
  }
}

/** Lets an operation of a contest's screen load the contest, as the screen does. */
async function load<Operation>(useContest: () => Operation, call: (operation: Operation) => unknown) {
  let operation!: Operation;
  const Screen = () => {
    operation = useContest();
    return null;
  };
  await show(<Screen />, () => call(operation));
}

/** Taps the first such button of a contest's row. */
const tap = (row: ReactElement, button: ElementType) =>
  show(row, ({root}) => root.findAllByType(button)[0]!.props.onPress());

/**
 * Opens a contest of the sandbox and taps the first side of as many questions, each of another team, as a player would.
 * Gives the contest's scope.
 */
export async function pickChoices(count: number, contestRenderType: keyof typeof contests = 'multiLine') {
  const scope = {contestId: contests[contestRenderType], contestRenderType};
  // An open screen notes more of its contest, which ends with whoever loads it last.
  if (!selectContest(scope)(store.getState())) {
    await load(
      () => useGetMultiLineContest(scope),
      ({fetchContest}) => fetchContest({setTab: true}),
    );
  }
  const {data} = await clientBackendService.getMultiLineContest({
    _id: scope.contestId,
    questionStatus: 'available',
    renderType: contestRenderType,
  });
  const groups = data.multiLineContest.sections?.flatMap(({qG = []}) => qG) ?? [];
  const byTeam = new Map(
    groups.flatMap(group => {
      const question = group.q.find(({c, pci}) => c[pci]?.c.length === 2);
      return question && !group.promoData ? [[group.teamId, {group, question}] as const] : [];
    }),
  );

  const picked = Object.keys(selectPickEmSelections(scope)(store.getState()) ?? {});
  for (const {group, question} of [...byTeam.values()].slice(0, count)) {
    if (picked.includes(question._id)) continue;
    await tap(<MultiLineQuestion {...scope} section={group} question={question} />, Choice);
  }
  return scope;
}

/**
 * Drafts as many players, each of another team, for the first statistic of the sandbox's squad contest. Who finds no
 * room takes the place of the first.
 */
export async function draftSquad(count: number) {
  const scope = {contestId: 'trekline', contestRenderType: 'squad'} as const;
  await load(
    () => useGetSquadPickSelection(scope),
    ({fetchPickSelection}) => fetchPickSelection(),
  );
  const {squadContest} = (await clientBackendService.getSquadContest({
    ...scope,
    questionStatuses: ['available'],
  }))!;
  const players = squadContest?.sections?.[0]?.statistics?.[0]?.questions ?? [];
  const byTeam = new Map(players.map(question => [question.teamId, question]));
  const toggle = (question: SquadQuestion) =>
    tap(<SelectableSquadQuestion contestId={scope.contestId} question={question} />, PressableOpacity);
  for (const question of [...byTeam.values()].slice(0, count)) {
    const squad = Object.values(selectSquadSelections(scope)(store.getState()) ?? {});
    if (squad.some(({_id}) => _id === question._id)) continue;
    const {maxLegs} = selectSquadActiveStatisticProperties(scope)(store.getState());
    if (squad.length === maxLegs) await toggle(squad[0]!);
    await toggle(question);
  }
  return scope;
}
