import {View} from 'react-native';

import {AngleUp, FixedShadow, ImageWrapper, Text, TextWrapper} from '@/components';
import {t, tSSR} from '@/i18n';
import type {SelectionElement} from '@/services/records';
import {COLORS, ENTRIES, getColorForScoringResult, getColorsForIndicator, scaledWidth} from '@/theme';

import {styles as card} from './entryCard.styles';
import type {PickRow} from './pickRows';
import {formatStatistic, getPickTitle} from './pickLabels';
import {PickPlayerImage, PlayerName} from './PickPlayer';
import {angleColor, styles} from './selections.styles';

/** Shows the players of a matchup side by side. */
export function MatchupDropDown({selection}: {selection: PickRow}) {
  const {question, elements = [], selectedElement, indicator} = selection;
  const {leagueIcon, selectionIndex} = question;
  const {backgroundColor, shadowStyle = ENTRIES.DROP_SHADOW.SELECTED} = getColorsForIndicator(indicator);
  const resultLabel = t(`entries.indicators.${indicator}`, '');
  const pickedColor = getColorForScoringResult(selectedElement.scoring?.result, indicator);

  return (
    <View style={styles.dropDown}>
      <View style={styles.dropDownHeader}>
        <View style={card.row}>
          {leagueIcon && (
            <ImageWrapper
              {...leagueIcon}
              fallback
              fill={COLORS.SECONDARY_TEXT}
              width={scaledWidth(24)}
              height={scaledWidth(24)}
            />
          )}
          <PlayerName player={selectedElement.player} />
          <AngleUp width={scaledWidth(18)} color={angleColor} />
        </View>
        <View style={card.row}>
          <TextWrapper
            {...getPickTitle(selection)}
            style={styles.title}
            alternateStyle={styles.secondaryText}
          />
          {resultLabel && <Text style={[styles.resultLabel, {backgroundColor}]}>{resultLabel}</Text>}
        </View>
      </View>
      <View style={card.elementContainer}>
        {elements.map((element, index) => {
          if (!element) return null;
          const isPicked = index === selectionIndex;
          const Frame = isPicked ? FixedShadow : View;
          return (
            <Frame key={index} style={isPicked && shadowStyle}>
              <View style={card.element}>
                <PickPlayerImage element={element} width={scaledWidth(149)} aspectRatio={149 / 89} />
                <Text numberOfLines={1} style={styles.elementName}>
                  {tSSR(element.player?.name)}
                </Text>
                <ElementProgress element={element} color={isPicked ? pickedColor : COLORS.SECONDARY_TEXT} />
              </View>
            </Frame>
          );
        })}
      </View>
    </View>
  );
}

function ElementProgress({element, color}: {element: SelectionElement; color: string}) {
  const {indicator, scoring, game} = element;
  if (indicator !== 'none') {
    return (
      <>
        <Text style={[styles.elementText, {color}]}>{formatStatistic(element)}</Text>
        <Text style={styles.elementText}>{tSSR(scoring?.clock)}</Text>
      </>
    );
  }
  return game?.infoSplit ? <Text style={styles.elementText}>{tSSR(game.infoSplit)}</Text> : null;
}
