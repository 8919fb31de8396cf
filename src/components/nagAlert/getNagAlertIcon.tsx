/*
 * Maps an alert type to its icon, drawn in the same text colour that the banner uses for that
 * type.
 */
import {NagAlertTypes} from '@/constants/presentation';
import {FatalErrorIcon, InfoIcon, SuccessIcon, WarningIcon} from '@/icons';
import {scaledWidth} from '@/theme';

import {alertColors} from './NagAlert.styles';

const icons = {
  [NagAlertTypes.SYSTEM]: undefined,
  [NagAlertTypes.INFO]: InfoIcon,
  [NagAlertTypes.SUCCESS]: SuccessIcon,
  [NagAlertTypes.WARNING]: WarningIcon,
  [NagAlertTypes.ERROR]: FatalErrorIcon,
};

export function getNagAlertIcon(type: NagAlertTypes) {
  const Icon = icons[type];
  // `SYSTEM` maps to undefined, which React renders as nothing.
  return Icon && <Icon width={scaledWidth(24)} color={alertColors[type].textColor} />;
}
