import {useState} from 'react';
import {Image, StyleSheet} from 'react-native';

import {HeroComponent, HeroComponentTypes, HeroHeader} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {useConfigService} from '@/services';

import {styles} from './onboarding.styles';

type HeroImages = {
  backgroundImage?: string;
  mascotImage?: string;
  /** Not displayed. The app only checks whether it exists: without it, the logo replaces the mascot. */
  textImage?: string;
};

export const LoginHeroHeader = () => (
  <HeroHeader>
    <HeroComponent type={HeroComponentTypes.LOGO} />
  </HeroHeader>
);

/** Shows the mascot from the remote config, or the logo if there is none. */
export function OnboardingCarousel() {
  const configService = useConfigService();
  const [hasBackgroundFailed, setHasBackgroundFailed] = useState(false);
  const [hasMascotFailed, setHasMascotFailed] = useState(false);

  const {backgroundImage, mascotImage, textImage} = configService.getValue<HeroImages>(
    'defaults.onboarding.signUp',
    {},
  );
  if (!textImage || !mascotImage || hasMascotFailed) return <LoginHeroHeader />;

  const mediaUrl = configService.getUrl(ContentTypes.MEDIA);
  const hasBackground = backgroundImage && !hasBackgroundFailed;
  return (
    <HeroHeader>
      <Image
        source={hasBackground ? {uri: `${mediaUrl}${backgroundImage}`} : require('@/assets/blueHero.png')}
        onError={() => setHasBackgroundFailed(true)}
        resizeMode="cover"
        style={[StyleSheet.absoluteFill, styles.backgroundImage]}
      />
      <Image
        source={{uri: `${mediaUrl}${mascotImage}`}}
        onError={() => setHasMascotFailed(true)}
        resizeMode="contain"
        style={styles.heroImage}
      />
    </HeroHeader>
  );
}
