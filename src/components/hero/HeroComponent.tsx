import {Image, View} from 'react-native';

import {Text} from '@/components/Text';

import {themedStyles} from './hero.styles';

const {styles} = themedStyles;

export const HeroComponentTypes = {TITLE: 'title', TITLE_SUBTITLE: 'subtitle', LOGO: 'logo'} as const;
export type HeroComponentTypes = (typeof HeroComponentTypes)[keyof typeof HeroComponentTypes];

type Props = {type: HeroComponentTypes; title?: string; subtitle?: string};

/** What stands in the area at the top of a form. */
export function HeroComponent({type, title, subtitle}: Props) {
  switch (type) {
    case HeroComponentTypes.TITLE:
      return (
        <Text accessibilityRole="header" style={styles.largeTitle}>
          {title}
        </Text>
      );
    case HeroComponentTypes.TITLE_SUBTITLE:
      return (
        <>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          <Text style={styles.subtitle}>{subtitle}</Text>
        </>
      );
    case HeroComponentTypes.LOGO:
      return (
        <View style={styles.logoArea}>
          <Image
            source={require('@/assets/zarnLoginMascotHero.png')}
            resizeMode="contain"
            style={styles.logo}
          />
        </View>
      );
  }
}
