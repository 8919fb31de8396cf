import {History, IconButton} from '@/components';
import {useEditLockTime} from '@/operations';
import {COLORS, scaledWidth} from '@/theme';

/** Button that changes the lock time of a group of questions. */
export const QuestionTimeUpdate = (group: Parameters<typeof useEditLockTime>[0]) => (
  <IconButton
    accessibilityLabel="Edit lock time"
    icon={<History width={scaledWidth(25)} color={COLORS.WHITE} />}
    hitSlop={scaledWidth(6)}
    onPress={useEditLockTime(group)}
  />
);
