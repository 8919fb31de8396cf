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

const art = Product.select({default: {width: 100, height: 90}, sports_tessel: {width: 84, height: 74}});

const settledStates = ['win', 'redemptionWin', 'rescueWin', 'canceled', 'tied', 'lose'];

type Props = {
  selection: PickRow;
  entryType: ContestEntry['type'];
};

/** One pick of an entry, and how it stands. Of a matchup, a tap shows everybody in it. */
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
      {settledStates.includes(selection.indicator) && (
        <Text style={[card.bottomInfo, styles.below]}>{formatGameInfo(selection.selectedElement)}</Text>
      )}
    </PressableOpacity>
  );
}

function PickCard({selection, entryType}: Props) {
  const {question, indicator, selectedElement} = selection;
  const {renderType, subTitle, title} = question;
  const {scoring, player} = selectedElement;
  const isSquad = entryType === 'squad';
  const {shadowStyle, backgroundColor} = getColorsForIndicator(indicator);
  const color = getColorForScoringResult(scoring?.result, indicator);
  const isLine = renderType === 'overUnder' || renderType === 'playerMultiLine';
  const namedResults = ['live', 'canceled', ...(isSquad ? [] : ['lose', 'tied', 'win', 'rescueWin'])];

  const Frame = shadowStyle && !isSquad ? FixedShadow : View;
  return (
    <Frame style={!isSquad && shadowStyle}>
      <View style={card.entryItem}>
        <PickPlayerImage
          element={selectedElement}
          width={scaledWidth(art.width)}
          aspectRatio={art.width / art.height}
        />
        <View style={card.infoColumn}>
          <View style={card.row}>
            <PlayerName player={player} />
            {subTitle && <Text style={styles.subTitle}>{tSSR(subTitle)}</Text>}
            {renderType === 'matchups' && <AngleDown width={scaledWidth(18)} color={angleColor} />}
          </View>
          {!isSquad && (
            <View style={card.row}>
              {isLine && (
                <Triangle
                  width={scaledWidth(8)}
                  height={scaledWidth(8)}
                  color={color}
                  pointsUp={title?.additionalOptions?.type === 'over'}
                />
              )}
              <TextWrapper {...getPickTitle(selection)} style={styles.title} alternateStyle={styles.quiet} />
            </View>
          )}
          {indicator === 'none' ? (
            <Text style={styles.gameInfo}>{formatGameInfo(selectedElement)}</Text>
          ) : (
            <View style={card.row}>
              <Text style={[styles.statistic, {color}]}>{formatStatistic(selectedElement)}</Text>
              <Text style={styles.clock}>{tSSR(scoring?.clock)}</Text>
              {namedResults.includes(indicator) && (
                <Text style={[styles.pill, {backgroundColor}]}>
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
