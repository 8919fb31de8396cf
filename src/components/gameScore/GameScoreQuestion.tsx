/*
 * Shows a game's date and two teams, each with a stepper for its predicted score. The component
 * keeps no scores itself: values come in through `selections`, and a press reports the new score
 * through `setGameScoreAnswer`. The number on screen changes only once the parent passes updated
 * selections.
 */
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

/**
 * Receives the complete new score, not the change.
 */
type SetScore = (teamId: string, score: number) => void;

type Props = {
  question: GameScoreQuestionType;
  setGameScoreAnswer: SetScore;
  /** Predicted scores by team ID. */
  selections: GameScoreAnswer;
};

/** Lets the player predict the final score of a game. */
export function GameScoreQuestion({question, setGameScoreAnswer, selections}: Props) {
  const {game, range, scheduled} = question;
  // The sorted order decides the sides: the first team is on the left.
  const [first, second] = sortGameTeams(game);
  // A plain function rather than a component, because a component type created during render would
  // remount its children each time. A team without a prediction shows 0, so a visible 0 does not
  // mean that an answer was stored.
  const renderScoreInput = (team: typeof first) => (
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
        <View style={styles.team}>
          <TeamJerseyAndName team={first} />
        </View>
        {renderScoreInput(first)}
        <Text style={styles.versus}>V</Text>
        {renderScoreInput(second)}
        <View style={styles.team}>
          <TeamJerseyAndName team={second} />
        </View>
      </View>
    </View>
  );
}

type ScoreInputProps = {
  teamId: string;
  teamName?: string;
  setScore: SetScore;
  value: number;
  range?: GameScoreQuestionType['range'];
};

/**
 * Without a range, scores start at 0 and have no upper limit. Each bound has its own default, so a
 * range with only `end` still starts at 0.
 */
function ScoreInput({
  teamId,
  teamName,
  setScore,
  value,
  range: {start = 0, end = Infinity} = {},
}: ScoreInputProps) {
  // `change` sets the arrow, the spoken direction and the step. Disabling the button is what keeps
  // the score in range, since the press handler does not check it.
  const renderStepButton = (change: 1 | -1, isEnabled: boolean) => {
    const ArrowIcon = change > 0 ? AngleUp : AngleDown;
    const direction = change > 0 ? 'up' : 'down';
    // The label joins team name and direction, such as "Lions up", or is just "up" if the team has
    // no name.
    return (
      <PressableOpacity
        accessibilityLabel={[teamName, direction].filter(isDefined).join(' ')}
        disabled={!isEnabled}
        hitSlop={scaledWidth(6)}
        onPress={() => setScore(teamId, value + change)}
        style={styles.stepButton}
      >
        <ArrowIcon width={scaledWidth(24)} color={COLORS.SECONDARY_TEXT} />
      </PressableOpacity>
    );
  };
  // Both bounds are inclusive. With a range of 0 to 10 and a value of 10, up is disabled because
  // 10 < 10 is false, while down still works.
  return (
    <View style={styles.stepper}>
      {renderStepButton(1, value < end)}
      <View style={styles.score}>
        <Text style={styles.scoreText}>{value}</Text>
      </View>
      {renderStepButton(-1, value > start)}
    </View>
  );
}
