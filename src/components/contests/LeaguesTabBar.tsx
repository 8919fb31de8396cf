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
  /** The active tab was pressed again. */
  scrollToTop?: (index: number) => void;
  flexSelected?: boolean;
};

const thumb = Product.select({
  default: {thickness: 3, color: COLORS.BASE_BORDER, flexColor: COLORS.BASE_BORDER},
  sports_tessel: {thickness: 4, color: TESSEL_ACTIVE, flexColor: COLORS.COVERAGE},
});

const idOf = ({league, periodClassifier = ''}: LeagueTab) => `${league} ${periodClassifier}`;

/**
 * The leagues of a contest, a page each. A contest with a single one needs no tabs. When others come or go the bar
 * begins anew, with the player's own in sight.
 */
export const LeaguesTabBar = memo((props: Props) => {
  useRerenderOnResize();
  return props.fullTabs.length > 1 && <Bar key={props.fullTabs.map(idOf).join()} {...props} />;
});

function Bar({fullTabs, activeTab, onPress, scrollToTop, flexSelected = false}: Props) {
  const {row, onItemLayout} = useScrollToSelected();
  const {scrollAnimatedValue, contentSize, containerSize, ...measuring} = useScrollIndicator({
    horizontal: true,
  });
  return (
    <View style={styles.bar}>
      <ScrollView
        ref={row}
        role="tablist"
        horizontal
        bounces={false}
        overScrollMode="never"
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        style={styles.strip}
        contentContainerStyle={styles.tabs}
        {...measuring}
      >
        {fullTabs.map((tab, index) => (
          <Tab
            key={idOf(tab)}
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
        indicatorThickness={scaledWidth(thumb.thickness)}
        indicatorColor={flexSelected ? thumb.flexColor : thumb.color}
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

/** Whoever goes to another league waits for two of these to be drawn, not for all. */
const Tab = memo((props: TabProps) => {
  useRerenderOnResize();
  const {tabTitle, icon, status, index, isActive, flexSelected, onPress, onItemLayout} = props;
  const isDisabled = status === LeagueStatus.inactive;
  const state = isActive ? 'active' : isDisabled ? 'disabled' : 'usual';
  const fill = contentColors[state];
  return (
    <PressableOpacity
      role="tab"
      aria-selected={isActive}
      disabled={isDisabled}
      visualDisable={false}
      countsDoubleTapOnce
      onPress={() => {
        // What was typed belongs to the page that is left.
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
      <View style={styles.badge}>
        <ImageWrapper
          key={icon?.path}
          {...icon}
          width={scaledWidth(20)}
          height={scaledWidth(20)}
          fill={fill}
          fallbackComponent={<LeagueFallback width={scaledWidth(20)} fill={fill} />}
        />
      </View>
      <Text style={[styles.title, isActive && styles.activeTitle, isDisabled && styles.disabledTitle]}>
        {tSSR(tabTitle)}
      </Text>
    </PressableOpacity>
  );
});
