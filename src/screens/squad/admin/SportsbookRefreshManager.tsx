import {PressableOpacity} from '@/components';
import {Product} from '@/constants/edition';
import {useManagePairing} from '@/operations';
import {COLORS, scaledWidth} from '@/theme';

import {GroupIcon} from './GroupIcon';

type Props = {pairingId?: string};

const color = Product.select({default: COLORS.WHITE, sports_tessel: COLORS.PRIMARY_TEXT});
const colorWithoutPairing = Product.select({
  default: COLORS.TERTIARY_TEXT,
  sports_tessel: COLORS.SECONDARY_TEXT,
});

function PairingButton({pairingId}: Props) {
  const {getAndUpdateOverrides, loading} = useManagePairing();
  return (
    <PressableOpacity
      accessibilityLabel="Sportsbook updates"
      disabled={!pairingId || loading}
      onPress={() => pairingId && void getAndUpdateOverrides({pairingId})}
    >
      <GroupIcon width={scaledWidth(25)} fill={pairingId ? color : colorWithoutPairing} />
    </PressableOpacity>
  );
}

/**
 * Stops and resumes the updates of one question's player, game and statistic. Rows are drawn again as others: an answer
 * about the pairing before would offer to change the wrong one.
 */
export const SportsbookRefreshManager = ({pairingId}: Props) => (
  <PairingButton key={pairingId} pairingId={pairingId} />
);
