import {memo} from 'react';
import {Keyboard, View} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {ImageWrapper} from '@/components/images/ImageWrapper';
import {ScrollView} from '@/components/ScrollView';
import {Text} from '@/components/Text';
import {Product} from '@/constants/edition';
import {LeagueStatus} from '@/constants/schema';
import {tSSR} from '@/i18n';
import {LeagueFallback} from '@/illustrations';
import {useRerenderOnResize} from '@/platform/dimensions';
import type {MultiLineSectionType} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';
import type {I18NType} from '@/utils/texts';
import {useScrollToSelected} from '@/utils/useScrollToSelected';

import {contentColors, styles, TESSEL_ACTIVE} from './LeaguesTabBar.styles';
import {ScrollIndicator} from './ScrollIndicator';
import {useScrollIndicator} from './useScrollIndicator';

export type LeagueTab = Pick<MultiLineSectionType, 'status' | 'league'> &
  Partial<Pick<MultiLineSectionType, 'icon' | 'periodClassifier'>> & {tabTitle: I18NType};

type Props = {
  fullTabs: LeagueTab[];
  activeTab: number;
  onPress: (index: number) => void;
  /** Called when the player taps the active tab. */
  scrollToTop?: (index: number) => void;
  flexSelected?: boolean;
};

const indicatorStyles = Product.select({
  default: {thickness: 3, color: COLORS.BASE_BORDER, flexColor: COLORS.BASE_BORDER},
  sports_tessel: {thickness: 4, color: TESSEL_ACTIVE, flexColor: COLORS.COVERAGE},
});

/** Tabs for a contest's leagues. Hidden if there is only one league. */
export const LeaguesTabBar = memo((props: Props) => {
  useRerenderOnResize();
  // Remount the tabs when the leagues change so that the active tab scrolls into view again.
  const leaguesKey = props.fullTabs
    .map(({league, periodClassifier = ''}) => `${league} ${periodClassifier}`)
    .join();
  return props.fullTabs.length > 1 && <Tabs key={leaguesKey} {...props} />;
});

function Tabs({fullTabs, activeTab, onPress, scrollToTop, flexSelected = false}: Props) {
  const {scrollView, onItemLayout} = useScrollToSelected();
  const {scrollAnimatedValue, contentSize, containerSize, ...scrollViewProps} = useScrollIndicator({
    horizontal: true,
  });
  return (
    <View style={styles.bar}>
      <ScrollView
        ref={scrollView}
        role="tablist"
        horizontal
        bounces={false}
        overScrollMode="never"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        style={styles.scrollView}
        contentContainerStyle={styles.tabs}
        {...scrollViewProps}
      >
        {fullTabs.map((tab, index) => (
          <Tab
            // A league can have several tabs, even with the same title.
            key={index}
            {...tab}
            index={index}
            isActive={index === activeTab}
            flexSelected={flexSelected}
            onPress={index === activeTab ? scrollToTop : onPress}
            onItemLayout={onItemLayout}
          />
        ))}
      </ScrollView>
      <ScrollIndicator
        horizontal
        scrollAnimatedValue={scrollAnimatedValue}
        contentSize={contentSize}
        scrollViewSize={containerSize}
        indicatorThickness={scaledWidth(indicatorStyles.thickness)}
        indicatorColor={flexSelected ? indicatorStyles.flexColor : indicatorStyles.color}
      />
    </View>
  );
}

type TabProps = LeagueTab & {
  index: number;
  isActive: boolean;
  flexSelected: boolean;
  onPress?: (index: number) => void;
  onItemLayout: ReturnType<typeof useScrollToSelected>['onItemLayout'];
};

function getTabState(isActive: boolean, isDisabled: boolean) {
  if (isActive) return 'active';
  return isDisabled ? 'disabled' : 'inactive';
}

/** Memoized so that switching leagues re-renders only two tabs. */
const Tab = memo((props: TabProps) => {
  useRerenderOnResize();
  const {tabTitle, icon, status, index, isActive, flexSelected, onPress, onItemLayout} = props;
  const isDisabled = status === LeagueStatus.inactive;
  const color = contentColors[getTabState(isActive, isDisabled)];
  return (
    <PressableOpacity
      role="tab"
      aria-selected={isActive}
      disabled={isDisabled}
      visualDisable={false}
      countsDoubleTapOnce
      onPress={() => {
        // Close the keyboard, because the search field belongs to the previous league.
        Keyboard.dismiss();
        onPress?.(index);
      }}
      onLayout={event => onItemLayout(index, isActive, event)}
      style={[
        styles.tab,
        isActive && styles.activeTab,
        isActive && flexSelected && styles.flexTab,
        isDisabled && styles.disabledTab,
      ]}
    >
      <View style={styles.icon}>
        <ImageWrapper
          key={icon?.path}
          {...icon}
          width={scaledWidth(20)}
          height={scaledWidth(20)}
          fill={color}
          fallbackComponent={<LeagueFallback width={scaledWidth(20)} fill={color} />}
        />
      </View>
      <Text style={[styles.title, isActive && styles.activeTitle, isDisabled && styles.disabledTitle]}>
        {tSSR(tabTitle)}
      </Text>
    </PressableOpacity>
  );
});
