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
 * Button that stops or resumes the sportsbook updates for a question. The key remounts it when the list recycles the
 * row. Otherwise, a late response could open a popup for the wrong question.
 */
export const SportsbookRefreshManager = ({pairingId}: Props) => (
  <PairingButton key={pairingId} pairingId={pairingId} />
);
