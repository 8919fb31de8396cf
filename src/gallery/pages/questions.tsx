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

const contestId = 'pick-em';

/** The first group of each kind that players meet. */
const kinds: {[name: string]: (group: QuestionGroupType) => boolean} = {
  'Several lines': ({promoData, q}) => !promoData && q.some(({c}) => c.length > 1) && q.length > 2,
  'Yes or no': ({q}) => q.some(({choiceTitlesByType, isPromo}) => !isPromo && choiceTitlesByType),
  'Explained statistics': ({q}) => q.some(({statPopup}) => statPopup),
  'A part of the game': ({periodClassifier}) => periodClassifier !== 'fullGame',
  'Drawn by the client': ({playerImage}) => playerImage.league.startsWith('ncaa'),
  'A discounted line': ({promoData}) => promoData?.type === 'discountedLine',
  'A higher payout': ({promoData}) => promoData?.type === 'payoutBoost',
  'A free pick': ({promoData}) => promoData?.type === 'freeSquare',
};

const longWinded = (question: MultiLineQuestionType): MultiLineQuestionType => ({
  ...question,
  _id: `${question._id}-long`,
  qT: {
    k: 'pickSelection.questionTitles.binaryLine',
    o: {statText: '104.5 Passing + Rushing + Receiving Yards'},
  },
  statPopup: {title: 'Yards'},
});

/** A name that no phone has room for, and a lock that is near. */
const crowded = (group: QuestionGroupType): QuestionGroupType => ({
  ...group,
  playerId: 'crowded',
  title: {k: 'Maximiliano Konstantinopoulos-Featherstonehaugh III'},
  lockTime: new Date(Date.now() + 3 * 3_600_000).toISOString(),
  q: group.q.slice(0, 2).map(longWinded),
});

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

function Contest() {
  const store = useStore();
  const [contest, setShown] = useState<MultiLineContestType>();
  useEffect(() => {
    const question = {_id: contestId, questionStatus: QuestionStatus.available};
    void clientBackendService.getMultiLineContest(question).then(({data: {multiLineContest}}) => {
      store.dispatch(setContest({contest: {...multiLineContest, _id: contestId, renderType: 'multiLine'}}));
      setShown(multiLineContest);
    });
  }, [store]);

  const groups = contest?.sections?.flatMap(({qG = []}) => qG) ?? [];
  const samples = Object.entries(kinds).flatMap(([name, isOfKind]) => {
    const group = groups.find(isOfKind);
    return group ? [{name, group}] : [];
  });
  const first = samples[0]?.group;
  return (
    <>
      {samples.map(({name, group}) => (
        <Example key={name} name={name} isWide>
          <Group group={group} />
        </Example>
      ))}
      {first && (
        <>
          <Example name="Long names, and a lock that is near" isWide>
            <Group group={crowded(first)} />
          </Example>
          <Example name="Reviewed" isWide>
            <Group group={first} forSummary />
          </Example>
          <Example name="Each line by itself" isWide>
            {first.q.map(question =>
              question.c.map((line, index) => (
                <MultiLineQuestion
                  key={`${question._id} ${line.l}`}
                  contestId={contestId}
                  section={first}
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

export const Questions = () => (
  <PersonaProvider person="player">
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
