import type {ReactNode} from 'react';
import {View, type StyleProp, type TextStyle} from 'react-native';
import {useSharedValue} from 'react-native-reanimated';

import {contrastingBarStyle, ModalHeader, RasterImage, ScrollView, Text} from '@/components';
import {Product} from '@/constants/edition';
import {ContestRenderTypes} from '@/constants/schema';
import {t} from '@/i18n';
import type {WheelLayout} from '@/services/records';
import {selectWheelsContestData, useReduxSelector} from '@/store';
import {formatMultiplierForWheelSegment, isDefined} from '@/utils';

import {WheelOfFortune} from '../wheelOfFortune/WheelOfFortune';
import {styles} from './guide.styles';
import {GameLogo} from './WhirloLogo';

const picture = Product.select({
  default: require('@/assets/wheels_pick_selection.png'),
  sports_tessel: require('@/assets/wheelsTessel.png'),
});

/** What the contest's wheel can give; nothing is known of a contest that isn't loaded. */
export const useWheelsData = (contestId: string) =>
  useReduxSelector(selectWheelsContestData({contestId, contestRenderType: ContestRenderTypes.wheels}));

type Props = {
  componentId: string;
  page: 'surface' | 'background';
  bottomBar: ReactNode;
  children: ReactNode;
};

/** Explains the wheel game with the contest's own numbers. */
export const WheelGuide = ({componentId, page, bottomBar, children}: Props) => (
  <View style={[styles.page, styles[page]]}>
    <ModalHeader
      componentId={componentId}
      showLogo
      overrideLogo={<GameLogo />}
      barStyle={page === 'background' ? contrastingBarStyle : undefined}
    />
    <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
      {children}
    </ScrollView>
    {bottomBar}
  </View>
);

type PromiseProps = {maxMultiplier?: number; style: StyleProp<TextStyle>};

/** What can be won. Keeps its place until that is known. */
export const MaxMultiplierTitle = ({maxMultiplier, style}: PromiseProps) =>
  isDefined(maxMultiplier) ? (
    <Text role="heading" style={style}>
      {t('wheels.ftue.titleDynamic', {maxMultiplier})}
    </Text>
  ) : (
    <Text style={style}> </Text>
  );

/** Two picks, and a wheel. */
export const WheelGuideImage = () => (
  <RasterImage source={picture} alt={t('wheels.guide.picture')} style={styles.picture} />
);

/** Shows what there is to win. Keeps its place until that is known. */
export function DemoWheel({layout}: {layout?: WheelLayout}) {
  const activeSegment = useSharedValue(0);
  return (
    <View style={styles.wheel}>
      {layout && (
        <WheelOfFortune
          nonInteractiveDemoWheel
          spin={0}
          segments={layout}
          winner={1}
          width={360}
          activeSegment={activeSegment}
          textFormatter={formatMultiplierForWheelSegment}
        />
      )}
    </View>
  );
}
