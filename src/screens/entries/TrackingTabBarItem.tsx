/*
 * Renders one tab with a translated label and an icon whose color follows the active state.
 */
import {TabItem, TicketIcon} from '@/components';
import type {TrackingTabEnum} from '@/constants/presentation';
import {t} from '@/i18n';
import {History} from '@/icons/arrows';
import {COLORS, scaledWidth} from '@/theme';

type Props = {type: TrackingTabEnum; activeTab?: TrackingTabEnum; onPress: () => void};

function renderTabIcon(type: TrackingTabEnum, color: string) {
  // All three history types share one icon, though their labels differ. A type without a case gets
  // no icon.
  switch (type) {
    case 'openContests':
      return <TicketIcon width={scaledWidth(20)} color={color} />;
    case 'contestHistory':
    case 'evergreenContestHistory':
    case 'pickEmContestHistory':
      return <History width={scaledWidth(18.33)} color={color} />;
    default:
      return null;
  }
}

export function TrackingTabBarItem({type, activeTab, onPress}: Props) {
  // Without an `activeTab`, the item is drawn as inactive.
  const isActive = type === activeTab;
  return (
    <TabItem
      text={t(`tracking.tabBar.${type}`)}
      icon={renderTabIcon(type, isActive ? COLORS.PRIMARY_TEXT : COLORS.SECONDARY_TEXT)}
      isActive={isActive}
      onPress={onPress}
    />
  );
}
