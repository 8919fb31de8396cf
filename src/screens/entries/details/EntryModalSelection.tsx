import {useState} from 'react';
import {LayoutAnimation, View} from 'react-native';

import {AngleDown, FixedShadow, PressableOpacity, Text, TextWrapper, Triangle} from '@/components';
import {Product} from '@/constants/edition';
import {t, tSSR} from '@/i18n';
import type {ContestEntry} from '@/services/records';
import {getColorForScoringResult, getColorsForIndicator, scaledWidth} from '@/theme';

import {styles as card} from './entryCard.styles';
import {MatchupDropDown} from './MatchupDropDown';
import type {PickRow} from './pickRows';
import {formatGameInfo, formatStatistic, getPickTitle} from './pickLabels';
import {PickPlayerImage, PlayerName} from './PickPlayer';
import {angleColor, styles} from './selections.styles';

const imageSize = Product.select({
  default: {width: 100, height: 90},
  sports_tessel: {width: 84, height: 74},
});

const settledIndicators = ['win', 'redemptionWin', 'rescueWin', 'canceled', 'tied', 'lose'];

/** Squad picks have no labels for wins and losses, because only the whole squad wins or loses. */
const labeledSquadIndicators = ['live', 'canceled'];
const labeledIndicators = [...labeledSquadIndicators, 'lose', 'tied', 'win', 'rescueWin'];

type Props = {
  selection: PickRow;
  entryType: ContestEntry['type'];
};

/** Shows a pick and its result. Tapping a matchup expands it to show all of its players. */
export function EntryModalSelection({selection, entryType}: Props) {
  const [isExpanded, setIsExpanded] = useState(false);
  const isMatchup = selection.question.renderType === 'matchups';

  const toggle = () => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setIsExpanded(!isExpanded);
  };

  return (
    <PressableOpacity
      accessibilityRole={isMatchup ? 'button' : undefined}
      aria-expanded={isMatchup ? isExpanded : undefined}
      disabled={!isMatchup}
      visualDisable={false}
      activeOpacity={1}
      onPress={toggle}
      style={styles.row}
    >
      {isExpanded ? (
        <MatchupDropDown selection={selection} />
      ) : (
        <PickCard selection={selection} entryType={entryType} />
      )}
      {settledIndicators.includes(selection.indicator) && (
        <Text style={[card.bottomInfo, styles.gameInfoBelowCard]}>
          {formatGameInfo(selection.selectedElement)}
        </Text>
      )}
    </PressableOpacity>
  );
}

function PickCard({selection, entryType}: Props) {
  const {question, indicator, selectedElement} = selection;
  const {renderType, subTitle, title} = question;
  const {scoring, player} = selectedElement;
  const isSquad = entryType === 'squad';
  const isOverUnder = renderType === 'overUnder' || renderType === 'playerMultiLine';

  const {shadowStyle, backgroundColor} = getColorsForIndicator(indicator);
  const resultColor = getColorForScoringResult(scoring?.result, indicator);
  const hasLabel = (isSquad ? labeledSquadIndicators : labeledIndicators).includes(indicator);

  const cardShadow = isSquad ? undefined : shadowStyle;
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
            <PlayerName player={player} />
            {subTitle && <Text style={styles.subTitle}>{tSSR(subTitle)}</Text>}
            {renderType === 'matchups' && <AngleDown width={scaledWidth(18)} color={angleColor} />}
          </View>
          {!isSquad && (
            <View style={card.row}>
              {isOverUnder && (
                <Triangle
                  width={scaledWidth(8)}
                  height={scaledWidth(8)}
                  color={resultColor}
                  pointsUp={title?.additionalOptions?.type === 'over'}
                />
              )}
              <TextWrapper
                {...getPickTitle(selection)}
                style={styles.title}
                alternateStyle={styles.secondaryText}
              />
            </View>
          )}
          {indicator === 'none' ? (
            <Text style={styles.gameInfo}>{formatGameInfo(selectedElement)}</Text>
          ) : (
            <View style={card.row}>
              <Text style={[styles.statistic, {color: resultColor}]}>{formatStatistic(selectedElement)}</Text>
              <Text style={styles.clock}>{tSSR(scoring?.clock)}</Text>
              {hasLabel && (
                <Text style={[styles.resultLabel, {backgroundColor}]}>
                  {t([`entries.choiceIndicators.${indicator}`, `entries.indicators.${indicator}`])}
                </Text>
              )}
            </View>
          )}
        </View>
      </View>
    </Frame>
  );
}
