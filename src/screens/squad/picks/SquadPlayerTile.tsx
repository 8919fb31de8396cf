import {useContext} from 'react';
import {View} from 'react-native';

import {CloseIcon, FieldsLockedContext, FixedShadow, PlayerImage, PressableOpacity} from '@/components';
import {Product} from '@/constants/edition';
import type {PlayerImageData} from '@/services/records';
import {selectSquadActiveLeague, useAppDispatch, useReduxSelector} from '@/store';
import {removeSelection} from '@/store/squad';
import {COLORS, scaledWidth} from '@/theme';
import type {I18NType} from '@/utils';

import {emptySlotColors, styles} from './SquadPlayerTile.styles';

const disableOverlay = Product.select({default: false, sports_tessel: true});

export type SquadSlot = {
  /** Missing if the slot is empty. */
  playerImage?: PlayerImageData;
  bottomText: I18NType;
  /** Adds a button that removes this pick from the squad. */
  questionId?: string;
  /** Marks the next slot to fill. */
  highlight?: boolean;
  /** Dims the slot. Used for the empty slots after the next one. */
  disabled?: boolean;
};

/** Shows a pick or an empty slot of the squad. */
export function SquadPlayerTile({
  contestId,
  playerImage,
  bottomText,
  questionId,
  highlight = false,
  disabled = false,
}: SquadSlot & {contestId: string}) {
  const dispatch = useAppDispatch();
  const isLocked = useContext(FieldsLockedContext);
  const activeLeague = useReduxSelector(selectSquadActiveLeague({contestId}));
  const tile = (
    <View
      // Without this, overlapping parts of a transparent tile show through each other on Android.
      needsOffscreenAlphaCompositing={disabled}
      style={[styles.tile, disabled && styles.later, highlight && styles.next]}
    >
      <PlayerImage
        {...playerImage}
        color={playerImage?.color ?? (disabled ? emptySlotColors.later : emptySlotColors.next)}
        league={playerImage?.league ?? activeLeague}
        // The remove button would cover the abbreviation.
        abbreviation={questionId ? undefined : playerImage?.abbreviation}
        bottomText={bottomText}
        width={scaledWidth(109)}
        aspectRatio={109 / 85}
        disableOverlay={disableOverlay}
      />
      {questionId && (
        <PressableOpacity
          accessibilityLabel="Remove player"
          hitSlop={scaledWidth(8)}
          disabled={isLocked}
          countsDoubleTapOnce
          onPress={() => dispatch(removeSelection({contestId, questionId}))}
          style={styles.remove}
        >
          <CloseIcon width={scaledWidth(12)} color={COLORS.WHITE} />
        </PressableOpacity>
      )}
    </View>
  );
  return (
    <FixedShadow
      collapsable={false}
      style={highlight && styles.glow}
      box={{borderRadius: styles.tile.borderRadius}}
    >
      {tile}
    </FixedShadow>
  );
}
