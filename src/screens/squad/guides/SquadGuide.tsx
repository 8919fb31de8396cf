/*
 * Lays out a modal page with a fixed header, a scrollable body and a bottom area. The body holds
 * the caller's header, two pairs of text and picture, and the caller's footer, in that order. The
 * step texts depend on translationPrefix, while the picture descriptions are the same for each
 * caller. The children come after the scroll view, so they stay in place while the body scrolls.
 */
import type {ReactNode} from 'react';
import {View} from 'react-native';

import {contrastingBarStyle, ModalHeader, RasterImage, ScrollView, Text} from '@/components';
import {Product} from '@/constants/edition';
import {t} from '@/i18n';

import {styles} from './guides.styles';
import {SquadLogo} from './SquadLogo';

/**
 * Metro resolves require calls at build time, so each path must be a literal string.
 */
const images = Product.select({
  default: {roster: require('@/assets/squad/htp_step1.png'), climb: require('@/assets/squad/htp_step2.png')},
  sports_tessel: {
    roster: require('@/assets/squad/htp_step1_tessel.png'),
    climb: require('@/assets/squad/htp_step2_tessel.png'),
  },
});

type Props = {
  componentId: string;
  /**
   * With 'squad.ftue', the steps use the keys 'squad.ftue.step1' and 'squad.ftue.step2'.
   */
  translationPrefix: 'squad.ftue' | 'squad.howToPlay';
  /** Shown above the steps. */
  header?: ReactNode;
  /** Shown below the steps. */
  footer?: ReactNode;
  /** Bar with buttons at the bottom of the screen. */
  children: ReactNode;
};

/** Modal that explains the squad game in two steps, with images. */
export const SquadGuide = ({componentId, translationPrefix, header, footer, children}: Props) => (
  <View style={styles.page}>
    <ModalHeader
      componentId={componentId}
      showLogo
      overrideLogo={<SquadLogo />}
      barStyle={contrastingBarStyle}
    />
    <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
      {header}
      <Text style={styles.step}>{t(`${translationPrefix}.step1`)}</Text>
      <RasterImage source={images.roster} alt={t('squad.guide.roster')} style={styles.roster} />
      <Text style={styles.step}>{t(`${translationPrefix}.step2`)}</Text>
      <RasterImage source={images.climb} alt={t('squad.guide.climb')} style={styles.climb} />
      {footer}
    </ScrollView>
    {children}
  </View>
);
