import {View} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {Text} from '@/components/Text';
import {t} from '@/i18n';
import {AngleDown, AngleUp} from '@/icons/arrows';
import type {GameScoreAnswer, GameScoreQuestionType} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';
import {sortGameTeams} from '@/utils/contests';
import {isDefined} from '@/utils/nullish';

import {styles} from './gameScore.styles';
import {TeamJerseyAndName} from './TeamJerseyAndName';

type SetScore = (teamId: string, score: number) => void;

type Props = {
  question: GameScoreQuestionType;
  setGameScoreAnswer: SetScore;
  /** The score of each team, by its id. */
  selections: GameScoreAnswer;
};

/** A game whose final score the player predicts. */
export function GameScoreQuestion({question, setGameScoreAnswer, selections}: Props) {
  const {game, range, scheduled} = question;
  const [first, second] = sortGameTeams(game);
  const inputOf = (team: typeof first) => (
    <ScoreInput
      teamId={team._id}
      teamName={team.name}
      setScore={setGameScoreAnswer}
      value={selections[team._id] ?? 0}
      range={range}
    />
  );
  return (
    <View style={styles.question}>
      <View style={styles.date}>
        <Text style={styles.dateText}>{t('gameScore.date', {date: scheduled})}</Text>
      </View>
      <View style={styles.scorecard}>
        <View style={styles.side}>
          <TeamJerseyAndName team={first} />
        </View>
        {inputOf(first)}
        <Text style={styles.versus}>V</Text>
        {inputOf(second)}
        <View style={styles.side}>
          <TeamJerseyAndName team={second} />
        </View>
      </View>
    </View>
  );
}

type InputProps = {
  teamId: string;
  teamName?: string;
  setScore: SetScore;
  value: number;
  range?: GameScoreQuestionType['range'];
};

function ScoreInput({
  teamId,
  teamName,
  setScore,
  value,
  range: {start = 0, end = Infinity} = {},
}: InputProps) {
  const step = (by: number, isPossible: boolean) => {
    const Angle = by > 0 ? AngleUp : AngleDown;
    return (
      <PressableOpacity
        accessibilityLabel={[teamName, by > 0 ? 'up' : 'down'].filter(isDefined).join(' ')}
        disabled={!isPossible}
        hitSlop={scaledWidth(6)}
        onPress={() => setScore(teamId, value + by)}
        style={styles.step}
      >
        <Angle width={scaledWidth(24)} color={COLORS.SECONDARY_TEXT} />
      </PressableOpacity>
    );
  };
  return (
    <View style={styles.stepper}>
      {step(1, value < end)}
      <View style={styles.score}>
        <Text style={styles.scoreText}>{value}</Text>
      </View>
      {step(-1, value > start)}
    </View>
  );
}
