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

const guideImage = Product.select({
  default: require('@/assets/wheels_pick_selection.png'),
  sports_tessel: require('@/assets/wheelsTessel.png'),
});

/** Returns the contest's wheel layout and payouts, or an empty object if the contest isn't loaded. */
export const useWheelsData = (contestId: string) =>
  useReduxSelector(selectWheelsContestData({contestId, contestRenderType: ContestRenderTypes.wheels}));

type Props = {
  componentId: string;
  /** Background color of the page. */
  pageStyle: 'surface' | 'background';
  bottomBar: ReactNode;
  children: ReactNode;
};

/** Layout of the screens that explain the wheel game. */
export const WheelGuide = ({componentId, pageStyle, bottomBar, children}: Props) => (
  <View style={[styles.page, styles[pageStyle]]}>
    <ModalHeader
      componentId={componentId}
      showLogo
      overrideLogo={<GameLogo />}
      barStyle={pageStyle === 'background' ? contrastingBarStyle : undefined}
    />
    <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
      {children}
    </ScrollView>
    {bottomBar}
  </View>
);

type TitleProps = {maxMultiplier?: number; style: StyleProp<TextStyle>};

/** Shows the highest multiplier. Until it's loaded, a blank line reserves space for it. */
export const MaxMultiplierTitle = ({maxMultiplier, style}: TitleProps) =>
  isDefined(maxMultiplier) ? (
    <Text role="heading" style={style}>
      {t('wheels.ftue.titleDynamic', {maxMultiplier})}
    </Text>
  ) : (
    <Text style={style}> </Text>
  );

export const WheelGuideImage = () => (
  <RasterImage source={guideImage} alt={t('wheels.guide.picture')} style={styles.image} />
);

/** Shows a static wheel with all multipliers. Reserves space for it until the layout is loaded. */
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
