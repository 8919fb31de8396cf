import {View} from 'react-native';

import {AngleDown, FixedShadow, Text, TextWrapper, Triangle} from '@/components';
import {Product} from '@/constants/edition';
import {t, tSSR} from '@/i18n';
import type {ContestEntry} from '@/services/records';
import {getColorForScoringResult, getColorsForIndicator, scaledWidth} from '@/theme';

import {styles as card} from './entryCard.styles';
import {formatGameInfo, formatStatistic, getPickTitle} from './pickLabels';
import {PickPlayerImage, PlayerName} from './PickPlayer';
import type {PickRow} from './pickRows';
import {angleColor, styles} from './selections.styles';

const imageSize = Product.select({
  default: {width: 100, height: 90},
  sports_tessel: {width: 84, height: 74},
});

/** Squad picks show only these labels, because the players in a squad don't win or lose individually. */
const labeledSquadIndicators = ['live', 'canceled'];
const labeledIndicators = [...labeledSquadIndicators, 'lose', 'tied', 'win', 'rescueWin'];

type Props = {
  selection: PickRow;
  entryType: ContestEntry['type'];
};

/** Shows the picked athlete, the pick, and its current result or the game's start time. */
export function PickCard({selection, entryType}: Props) {
  const {question, indicator, selectedElement} = selection;
  const isSquad = entryType === 'squad';
  const cardShadow = isSquad ? undefined : getColorsForIndicator(indicator).shadowStyle;
  const Frame = cardShadow ? FixedShadow : View;
  return (
    <Frame style={cardShadow}>
      <View style={card.entryItem}>
        <PickPlayerImage
          element={selectedElement}
          width={scaledWidth(imageSize.width)}
          aspectRatio={imageSize.width / imageSize.height}
        />
        <View style={card.infoColumn}>
          <View style={card.row}>
            <PlayerName player={selectedElement.player} />
            {question.subTitle && <Text style={styles.subTitle}>{tSSR(question.subTitle)}</Text>}
            {question.renderType === 'matchups' && <AngleDown width={scaledWidth(18)} color={angleColor} />}
          </View>
          {!isSquad && <PickTitle selection={selection} />}
          {indicator === 'none' ? (
            <Text style={styles.gameInfo}>{formatGameInfo(selectedElement)}</Text>
          ) : (
            <PickResult
              selection={selection}
              hasLabel={(isSquad ? labeledSquadIndicators : labeledIndicators).includes(indicator)}
            />
          )}
        </View>
      </View>
    </Frame>
  );
}

const getResultColor = ({selectedElement, indicator}: PickRow) =>
  getColorForScoringResult(selectedElement.scoring?.result, indicator);

function PickTitle({selection}: {selection: PickRow}) {
  const {renderType, title} = selection.question;
  const isOverUnder = renderType === 'overUnder' || renderType === 'playerMultiLine';
  return (
    <View style={card.row}>
      {isOverUnder && (
        <Triangle
          width={scaledWidth(8)}
          height={scaledWidth(8)}
          color={getResultColor(selection)}
          pointsUp={title?.additionalOptions?.type === 'over'}
        />
      )}
      <TextWrapper {...getPickTitle(selection)} style={styles.title} alternateStyle={styles.secondaryText} />
    </View>
  );
}

/** Shows the athlete's current statistic, the game clock, and a label such as "Live". */
function PickResult({selection, hasLabel}: {selection: PickRow; hasLabel: boolean}) {
  const {indicator, selectedElement} = selection;
  const {backgroundColor} = getColorsForIndicator(indicator);
  return (
    <View style={card.row}>
      <Text style={[styles.statistic, {color: getResultColor(selection)}]}>
        {formatStatistic(selectedElement)}
      </Text>
      <Text style={styles.clock}>{tSSR(selectedElement.scoring?.clock)}</Text>
      {hasLabel && (
        <Text style={[styles.resultLabel, {backgroundColor}]}>
          {t([`entries.choiceIndicators.${indicator}`, `entries.indicators.${indicator}`])}
        </Text>
      )}
    </View>
  );
}
