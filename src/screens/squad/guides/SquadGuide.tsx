import type {ReactNode} from 'react';
import {View} from 'react-native';

import {contrastingBarStyle, ModalHeader, RasterImage, ScrollView, Text} from '@/components';
import {Product} from '@/constants/edition';
import {t} from '@/i18n';

import {styles} from './guides.styles';
import {SquadLogo} from './SquadLogo';

const pictures = Product.select({
  default: {roster: require('@/assets/squad/htp_step1.png'), climb: require('@/assets/squad/htp_step2.png')},
  sports_tessel: {
    roster: require('@/assets/squad/htp_step1_tessel.png'),
    climb: require('@/assets/squad/htp_step2_tessel.png'),
  },
});

type Props = {
  componentId: string;
  translationPrefix: 'squad.ftue' | 'squad.howToPlay';
  before?: ReactNode;
  after?: ReactNode;
  /** The buttons at the foot. */
  children: ReactNode;
};

/** The game in two steps. */
export const SquadGuide = ({componentId, translationPrefix, before, after, children}: Props) => (
  <View style={styles.page}>
    <ModalHeader
      componentId={componentId}
      showLogo
      overrideLogo={<SquadLogo />}
      barStyle={contrastingBarStyle}
    />
    <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
      {before}
      <Text style={styles.step}>{t(`${translationPrefix}.step1`)}</Text>
      <RasterImage source={pictures.roster} alt={t('squad.guide.roster')} style={styles.roster} />
      <Text style={styles.step}>{t(`${translationPrefix}.step2`)}</Text>
      <RasterImage source={pictures.climb} alt={t('squad.guide.climb')} style={styles.climb} />
      {after}
    </ScrollView>
    {children}
  </View>
);
