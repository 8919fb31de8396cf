/*
 * Shows a picture, or a text with a trophy if there is no usable picture, above a deposit and a
 * dismiss button. Both buttons close the modal through the same navigation hook, and the deposit
 * button then continues to the deposit flow.
 */
import {useState} from 'react';
import {View} from 'react-native';

import {
  BackgroundSvg,
  BackgroundSvgFill,
  BackgroundSvgPaths,
  messagePageStyles as styles,
  ModalHeader,
  PrimaryButton,
  RasterImage,
  ScrollView,
  SecondaryButton,
  Text,
  TrophyIcon,
} from '@/components';
import {t} from '@/i18n';
import {toAppearanceColor, goToDeposits, useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {COLORS, createThemedStyles, scaledWidth, Typography} from '@/theme';

/**
 * Completed by the last part of each key, for example `lobby.depositCTA.depositButton`.
 */
const translationPrefix = 'lobby.depositCTA';

/** Encourages the player to make a first deposit. */
export function DepositCTAModal({componentId, imageUri}: ScreenProps & {imageUri?: string}) {
  const {dismissModal} = useNavigation(componentId);
  // A missing or empty URI shows the fallback from the first render. Otherwise the picture is
  // tried, and a load error switches to the fallback for as long as the modal is mounted.
  const [isImageAvailable, setIsImageAvailable] = useState(Boolean(imageUri));

  // Waits until the modal is dismissed before it navigates. If dismissing fails, the deposit flow
  // doesn't open.
  const deposit = async () => {
    await dismissModal();
    goToDeposits({resetRootToLobby: true});
  };

  return (
    <View style={styles.page}>
      <BackgroundSvg
        background={BackgroundSvgPaths.BACKGROUND_1}
        fill={BackgroundSvgFill.GREY}
        top={scaledWidth(35)}
      />
      <ModalHeader componentId={componentId} />
      <ScrollView style={ownStyles.scroll} contentContainerStyle={ownStyles.message}>
        {isImageAvailable ? (
          <RasterImage
            source={imageUri}
            resizeMode="cover"
            onError={() => setIsImageAvailable(false)}
            style={styles.callToActionPicture}
          />
        ) : (
          <View style={[styles.callToActionPicture, ownStyles.fallback]}>
            <Text role="heading" style={ownStyles.fallbackText}>
              {t(`${translationPrefix}.fallbackText`)}
            </Text>
            <TrophyIcon width={scaledWidth(120)} color={COLORS.PRIMARY_TEXT} />
          </View>
        )}
      </ScrollView>
      <View style={styles.bottomBar}>
        <PrimaryButton
          text={{i18nKey: `${translationPrefix}.depositButton`}}
          onPress={deposit}
          style={styles.button}
        />
        <SecondaryButton
          text={{i18nKey: `${translationPrefix}.dismissButton`}}
          onPress={() => void dismissModal()}
          style={styles.button}
        />
      </View>
    </View>
  );
}

// Attached to the component itself, so the top bar color is computed once, when the module loads.
DepositCTAModal.options = {topBar: {background: {color: toAppearanceColor(COLORS.BASE_SURFACE)}}};

/**
 * Can stand below the component, because the component reads these styles only when it renders,
 * after the module has loaded.
 */
const {styles: ownStyles} = createThemedStyles({
  base: {
    scroll: {flex: 1, width: '100%'},
    message: {flexGrow: 1, alignItems: 'center', justifyContent: 'center'},
    fallback: {alignItems: 'center', justifyContent: 'center', rowGap: scaledWidth(24)},
    fallbackText: {...Typography.TITLE, fontSize: scaledWidth(36)},
  },
});
