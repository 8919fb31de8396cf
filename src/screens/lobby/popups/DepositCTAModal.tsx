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

const texts = 'lobby.depositCTA';

/** Invites to a first deposit. */
export function DepositCTAModal({componentId, imageUri}: ScreenProps & {imageUri?: string}) {
  const {dismissModal} = useNavigation(componentId);
  const [hasPicture, setHasPicture] = useState(Boolean(imageUri));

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
        {hasPicture ? (
          <RasterImage
            source={imageUri}
            resizeMode="cover"
            onError={() => setHasPicture(false)}
            style={styles.callToActionPicture}
          />
        ) : (
          <View style={[styles.callToActionPicture, ownStyles.fallback]}>
            <Text role="heading" style={ownStyles.fallbackText}>
              {t(`${texts}.fallbackText`)}
            </Text>
            <TrophyIcon width={scaledWidth(120)} color={COLORS.PRIMARY_TEXT} />
          </View>
        )}
      </ScrollView>
      <View style={styles.bottomBar}>
        <PrimaryButton text={{i18nKey: `${texts}.depositButton`}} onPress={deposit} style={styles.button} />
        <SecondaryButton
          text={{i18nKey: `${texts}.dismissButton`}}
          onPress={() => void dismissModal()}
          style={styles.button}
        />
      </View>
    </View>
  );
}

DepositCTAModal.options = {topBar: {background: {color: toAppearanceColor(COLORS.BASE_SURFACE)}}};

const {styles: ownStyles} = createThemedStyles({
  base: {
    scroll: {flex: 1, width: '100%'},
    message: {flexGrow: 1, alignItems: 'center', justifyContent: 'center'},
    fallback: {alignItems: 'center', justifyContent: 'center', rowGap: scaledWidth(24)},
    fallbackText: {...Typography.TITLE, fontSize: scaledWidth(36)},
  },
});
