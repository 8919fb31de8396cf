import {useState} from 'react';

import {PageSwitcher} from '@/components';
import {Product} from '@/constants/edition';
import {TrackingTabEnum} from '@/constants/presentation';

import {EntryHistory} from './EntryHistory';
import {HistoryTypeSelector} from './HistoryTypeSelector';

const {EVERGREEN_CONTEST_HISTORY, PICKEM_CONTEST_HISTORY} = TrackingTabEnum;
const tabs = [EVERGREEN_CONTEST_HISTORY, PICKEM_CONTEST_HISTORY];

type Props = {
  componentId: string;
  /** Defaults to the signed-in player. Only operators can see other players' entries. */
  userId?: string;
};

const PaidHistory = (props: Props) => (
  <EntryHistory {...props} type="evergreen" noAuthi18nKey="entries.unAuthenticated.history" />
);

/** Entry history for editions with free contests. Players can switch between paid and free entries. */
function UserEntryHistoryWithFTP(props: Props) {
  const [page, setPage] = useState(0);
  return (
    <>
      <HistoryTypeSelector tabBarTabs={tabs} goToPage={setPage} />
      <PageSwitcher page={page}>
        <PaidHistory {...props} />
        <EntryHistory {...props} type="pickEm" noAuthi18nKey="entries.unAuthenticated.history" />
      </PageSwitcher>
    </>
  );
}

export const SettledEntries = Product.select({
  default: PaidHistory,
  sports_tessel: UserEntryHistoryWithFTP,
});
