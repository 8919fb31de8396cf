import {useState} from 'react';

import {PageSwitcher} from '@/components';
import {Product} from '@/constants/edition';
import {TrackingTabEnum} from '@/constants/presentation';

import {EntryHistory} from './EntryHistory';
import {HistoryTypeSelector} from './HistoryTypeSelector';

const {EVERGREEN_CONTEST_HISTORY, PICKEM_CONTEST_HISTORY} = TrackingTabEnum;
const tabs = [EVERGREEN_CONTEST_HISTORY, PICKEM_CONTEST_HISTORY];

/** `userId` names another player, for operators. */
type Props = {componentId: string; userId?: string};

const PaidHistory = (props: Props) => (
  <EntryHistory {...props} type="evergreen" noAuthi18nKey="entries.unAuthenticated.history" />
);

/** For the edition that has free games as well. */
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
