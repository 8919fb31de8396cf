import {View} from 'react-native';

import {Tab, type TabProps} from './Tab';
import {styles} from './tabs.styles';

type TabEntry<Id> = {id: Id; icon: TabProps<Id>['Icon']; i18nKey: TabProps<Id>['i18nKey']};

/** What a pager tells its tab bar: both numbers are positions of pages. */
type Pager = {activeTab: number; goToPage?: (page: number) => void};

export const renderTabBar =
  <Id,>({tabs}: {tabs: TabEntry<Id>[]}) =>
  ({activeTab, goToPage}: Pager) => (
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
