/*
 * Connects a tab's identity to its look: `type` is compared with `activeTab`, and the result sets
 * both the icon's color and the state of the `TabItem`.
 */
import type {ComponentType} from 'react';

import {t, type TranslationKey} from '@/i18n';
import {COLORS, scaledWidth} from '@/theme';

import {TabItem} from './TabItem';

export type TabProps<Id> = {
  type: Id;
  activeTab?: Id;
  onPress?: () => void;
  Icon: ComponentType<{width: number; color: string}>;
  i18nKey: TranslationKey;
};

export function Tab<Id>({type, activeTab, onPress, Icon, i18nKey}: TabProps<Id>) {
  const isActive = type === activeTab;
  // `showIcon` is set explicitly because `TabItem` hides icons by default in `sports_tessel`.
  return (
    <TabItem
      text={t(i18nKey)}
      icon={<Icon width={scaledWidth(20)} color={isActive ? COLORS.PRIMARY_TEXT : COLORS.SECONDARY_TEXT} />}
      isActive={isActive}
      onPress={onPress}
      showIcon
    />
  );
}
