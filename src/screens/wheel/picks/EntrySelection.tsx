/*
 * Draws a pick as a card with the athlete's image, name and line, and a dashed card for a slot
 * that still needs a pick. Both use the same default width and aspect ratio, so a list doesn't
 * change its rhythm when a slot is filled. Promo picks get the same card inside a frame with a
 * colored shadow.
 */
import {View} from 'react-native';

import {CloseIcon, FixedShadow, PlayerImageBar, PressableOpacity, Text, TextWrapper} from '@/components';
import {t, tSSR} from '@/i18n';
import {COLORS, scaledWidth} from '@/theme';

import {placeholderStripe, styles} from './EntrySelection.styles';
import type {EntrySelectionItem} from './entrySelections';

/**
 * A function, so the width is computed during rendering instead of once when the module loads.
 */
const getDefaultWidth = () => scaledWidth(343);
/**
 * The height follows from the width: 343 units wide gives 85 units high.
 */
const ASPECT_RATIO = 343 / 85;

/**
 * The pick's fields are all optional here, and a text whose value is absent is left out of the
 * card.
 */
type Props = Partial<
  Pick<EntrySelectionItem, 'playerTitle' | 'playerAdjustment' | 'questionTitle' | 'playerImage' | 'isPromo'>
> & {
  /** Called when the player taps the remove button. Omit this to hide the button. */
  cancelButton?: () => void;
  width?: number;
};

/** Shows the athlete, the line, and the chosen side of a pick. */
export function EntrySelection({isPromo = false, ...pick}: Props) {
  // The promo frame takes two layers because `overflow: 'hidden'`, needed to round the card's
  // corners, would also clip a shadow on the same view on iOS. The shadow reads its radius from
  // the clipping view so that both outlines match in each edition.
  if (!isPromo) return <WheelsPlayerSectionBar {...pick} />;
  return (
    <FixedShadow style={styles.promoShadow} box={{borderRadius: styles.promo.borderRadius}}>
      <View style={styles.promo}>
        <WheelsPlayerSectionBar {...pick} />
      </View>
    </FixedShadow>
  );
}

function WheelsPlayerSectionBar({
  playerTitle,
  playerAdjustment,
  questionTitle,
  playerImage,
  cancelButton,
  width = getDefaultWidth(),
}: Omit<Props, 'isPromo'>) {
  return (
    <PlayerImageBar {...playerImage} width={width} aspectRatio={ASPECT_RATIO}>
      <View style={styles.name}>
        {playerTitle && (
          <Text numberOfLines={1} style={styles.player}>
            {tSSR(playerTitle)}
          </Text>
        )}
        {playerAdjustment && (
          <TextWrapper
            overrideText={tSSR(playerAdjustment)}
            style={[styles.player, styles.adjustment]}
            alternateStyle={styles.faded}
            interceptTouch
          />
        )}
      </View>
      {questionTitle && (
        <Text numberOfLines={2} style={styles.question}>
          {tSSR(questionTitle)}
        </Text>
      )}
      {cancelButton && (
        <PressableOpacity
          accessibilityLabel="Remove pick"
          countsDoubleTapOnce
          hitSlop={12}
          onPress={cancelButton}
          style={styles.cancel}
        >
          <CloseIcon width={scaledWidth(24)} color={COLORS.WHITE} />
        </PressableOpacity>
      )}
    </PlayerImageBar>
  );
}

/** Empty slot for a missing pick. */
export const EntrySelectionPlaceholder = () => (
  <PlayerImageBar
    width={getDefaultWidth()}
    aspectRatio={ASPECT_RATIO}
    color={COLORS.BASE_SURFACE}
    secondaryColor={placeholderStripe}
    borderStyle={styles.placeholder}
  >
    <Text style={styles.placeholderText}>{t('wheels.reviewEntry.pickPlaceholder')}</Text>
  </PlayerImageBar>
);
