import {View} from 'react-native';

import {Tab, type TabProps} from './Tab';
import {styles} from './tabs.styles';

type TabConfig<Id> = {id: Id; icon: TabProps<Id>['Icon']; i18nKey: TabProps<Id>['i18nKey']};

/** Props that a pager passes to its tab bar. `activeTab` and `page` are page indexes. */
type PagerProps = {activeTab: number; goToPage?: (page: number) => void};

/** Returns a function that renders the tab bar of a pager. */
export const renderTabBar =
  <Id,>({tabs}: {tabs: TabConfig<Id>[]}) =>
  ({activeTab, goToPage}: PagerProps) => (
    <View role="tablist" style={styles.bar}>
      {tabs.map(({id, icon, i18nKey}, page) => (
        <Tab
          key={page}
          type={id}
          activeTab={tabs[activeTab]?.id}
          Icon={icon}
          i18nKey={i18nKey}
          onPress={() => goToPage?.(page)}
        />
      ))}
    </View>
  );
