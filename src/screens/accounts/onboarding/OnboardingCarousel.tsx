import {useState} from 'react';
import {Image, StyleSheet} from 'react-native';

import {HeroComponent, HeroComponentTypes, HeroHeader} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {useConfigService} from '@/services';

import {styles} from './onboarding.styles';

type Pictures = {backgroundImage?: string; mascotImage?: string; textImage?: string};

export const LoginHeroHeader = () => (
  <HeroHeader>
    <HeroComponent type={HeroComponentTypes.LOGO} />
  </HeroHeader>
);

/** The configured picture of the season; the shipped one where there is none or it can't be loaded. */
export function OnboardingCarousel() {
  const configService = useConfigService();
  const [hasBackgroundFailed, setHasBackgroundFailed] = useState(false);
  const [hasMascotFailed, setHasMascotFailed] = useState(false);

  const {backgroundImage, mascotImage, textImage} = configService.getValue<Pictures>(
    'defaults.onboarding.signUp',
    {},
  );
  if (!textImage || !mascotImage || hasMascotFailed) return <LoginHeroHeader />;

  const media = configService.getUrl(ContentTypes.MEDIA);
  const isBackgroundLoaded = backgroundImage && !hasBackgroundFailed;
  return (
    <HeroHeader>
      <Image
        source={isBackgroundLoaded ? {uri: `${media}${backgroundImage}`} : require('@/assets/blueHero.png')}
        onError={() => setHasBackgroundFailed(true)}
        resizeMode="cover"
        style={[StyleSheet.absoluteFill, styles.backgroundImage]}
      />
      <Image
        source={{uri: `${media}${mascotImage}`}}
        onError={() => setHasMascotFailed(true)}
        resizeMode="contain"
        style={styles.heroImage}
      />
    </HeroHeader>
  );
}
