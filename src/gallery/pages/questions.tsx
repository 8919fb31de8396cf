/*
 * Fetches one contest through the backend service and uses its question groups as sample data. The
 * contest goes into the Redux store and into local state; the state triggers the render in which
 * each condition in `examples` is matched with a group. The first matching group is then reused
 * for variants with long texts, as a summary and with its lines split up. The remaining examples
 * use fixed props and don't wait for the contest.
 */
import {useEffect, useState} from 'react';
import {useStore} from 'react-redux';

import {QuestionStatus} from '@/constants/schema';
import {ContestAd} from '@/screens/pickem/lines/ContestAd';
import {EmptySection} from '@/screens/pickem/lines/EmptySection';
import {MultiLineQuestion} from '@/screens/pickem/lines/MultiLineQuestion';
import {OverUnderSectionHeader} from '@/screens/pickem/lines/OverUnderSectionHeader';
import {clientBackendService} from '@/services/ClientBackendService';
import type {MultiLineContestType, MultiLineQuestionType, QuestionGroupType} from '@/services/records';
import {setContest} from '@/store/contests';

import {PersonaProvider} from '../PersonaProvider';
import {Example} from '../Example';

/**
 * The request, the store entry and the `contestId` props have to agree on this ID.
 */
const contestId = 'pick-em';

/** Each example shows the first question group that matches its condition. */
const examples: {[name: string]: (group: QuestionGroupType) => boolean} = {
  'Several lines': ({promoData, q}) => !promoData && q.some(({c}) => c.length > 1) && q.length > 2,
  'Yes or no': ({q}) => q.some(({choiceTitlesByType, isPromo}) => !isPromo && choiceTitlesByType),
  'Statistics with an explanation': ({q}) => q.some(({statPopup}) => statPopup),
  'Part of a game': ({periodClassifier}) => periodClassifier !== 'fullGame',
  'Players without a photo': ({playerImage}) => playerImage.league.startsWith('ncaa'),
  'A discounted line': ({promoData}) => promoData?.type === 'discountedLine',
  'A higher payout': ({promoData}) => promoData?.type === 'payoutBoost',
  'A free pick': ({promoData}) => promoData?.type === 'freeSquare',
};

/**
 * Returns a copy, because the original question is shown on the same page. The suffix keeps the
 * two apart wherever they are told apart by ID: `q1` becomes `q1-long`.
 */
const lengthenTexts = (question: MultiLineQuestionType): MultiLineQuestionType => ({
  ...question,
  _id: `${question._id}-long`,
  qT: {
    k: 'pickSelection.questionTitles.binaryLine',
    o: {statText: '104.5 Passing + Rushing + Receiving Yards'},
  },
  statPopup: {title: 'Yards'},
});

/** Gives the group a title that is too long for any phone, and a lock time close enough for a countdown. */
const lengthenGroup = (group: QuestionGroupType): QuestionGroupType => ({
  ...group,
  playerId: 'long-name',
  title: {k: 'Maximiliano Konstantinopoulos-Featherstonehaugh III'},
  lockTime: new Date(Date.now() + 3 * 3_600_000).toISOString(),
  q: group.q.slice(0, 2).map(lengthenTexts),
});

/**
 * `length` is that of the sliced list, so the last visible question counts as the last item: of
 * six questions, indexes 0 to 3 are shown and 3 is the last.
 */
const Group = ({group, forSummary = false}: {group: QuestionGroupType; forSummary?: boolean}) => (
  <>
    <OverUnderSectionHeader section={group} reduceHeight={forSummary} forSummary={forSummary} />
    {group.q.slice(0, 4).map((question, index, {length}) => (
      <MultiLineQuestion
        key={question._id}
        contestId={contestId}
        section={group}
        question={question}
        promoSection={group.promoData?.isPromo}
        isLastItem={index === length - 1}
        forSummary={forSummary}
      />
    ))}
  </>
);

/**
 * Renders nothing until the contest arrives, because `groups` is empty until then.
 */
function Contest() {
  // Gives access to `dispatch` without subscribing this component to store changes.
  const store = useStore();
  const [contest, setContestData] = useState<MultiLineContestType>();
  // The store object stays the same between renders, so the contest isn't requested again on each
  // one.
  useEffect(() => {
    const question = {_id: contestId, questionStatus: QuestionStatus.available};
    void clientBackendService.getMultiLineContest(question).then(({data: {multiLineContest}}) => {
      // The dispatch comes before the state update, so the contest is already in the store when
      // the questions first render with its ID. `_id` follows the spread to replace the ID in the
      // response with the one that the questions are given.
      store.dispatch(setContest({contest: {...multiLineContest, _id: contestId, renderType: 'multiLine'}}));
      setContestData(multiLineContest);
    });
  }, [store]);

  // A section without `qG` contributes no groups, and a contest without sections gives an empty
  // list.
  const groups = contest?.sections?.flatMap(({qG = []}) => qG) ?? [];
  // Returning an empty array drops an example that no group matches. One group can appear under
  // several names, since each condition searches the whole list.
  const matchingGroups = Object.entries(examples).flatMap(([name, matchesExample]) => {
    const group = groups.find(matchesExample);
    return group ? [{name, group}] : [];
  });
  // Follows the order of `examples`, not that of the contest: the group for "Several lines" if
  // there is one, otherwise that of the next condition with a match. It is undefined if nothing
  // matches, which hides the variants below.
  const firstGroup = matchingGroups[0]?.group;
  // In "Each line separately", a question with three entries in `c` becomes three items, each a
  // copy with a single entry. The copies share the question's ID, so the key also includes `l`.
  // `isLastItem` is determined anew for each question.
  return (
    <>
      {matchingGroups.map(({name, group}) => (
        <Example key={name} name={name} isWide>
          <Group group={group} />
        </Example>
      ))}
      {firstGroup && (
        <>
          <Example name="Long names and a countdown" isWide>
            <Group group={lengthenGroup(firstGroup)} />
          </Example>
          <Example name="In the review of an entry" isWide>
            <Group group={firstGroup} forSummary />
          </Example>
          <Example name="Each line separately" isWide>
            {firstGroup.q.map(question =>
              question.c.map((line, index) => (
                <MultiLineQuestion
                  key={`${question._id} ${line.l}`}
                  contestId={contestId}
                  section={firstGroup}
                  question={{...question, c: [line], pci: 0}}
                  renderSelection={false}
                  isLastItem={index === question.c.length - 1}
                />
              )),
            )}
          </Example>
        </>
      )}
    </>
  );
}

/**
 * The provider encloses the fixed examples too, so they render for the same persona as the
 * contest.
 */
export const Questions = () => (
  <PersonaProvider persona="player">
    <Contest />
    <Example name="A league without questions" isWide>
      <EmptySection league="mlb" type="overUnder" isActive />
    </Example>
    <Example name="An advertisement" isWide>
      <ContestAd
        contestAdvertisement={{image: {path: '/advertisements/wheels.png'}, contestId, renderType: 'wheels'}}
      />
    </Example>
  </PersonaProvider>
);
