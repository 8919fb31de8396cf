import {messagePageStyles as styles, NeedLocationSvg, PrimaryButton, SecondaryButton} from '@/components';
import {t} from '@/i18n';
import {showPickEmTab, useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {MessageModal} from '@/screens/shared/MessageModal';
import {scaledWidth} from '@/theme';

import {getImageWidth} from './getImageWidth';

type Props = Pick<ScreenProps, 'componentId'> & {
  /** What can't be played where the player is. */
  game: 'rejected' | 'squadDenied' | 'wheels';
  /** What can be played instead. */
  onPlayOther?: () => void;
};

function DeniedPlace({componentId, game, onPlayOther}: Props) {
  const {dismissModal} = useNavigation(componentId);
  return (
    <MessageModal
      componentId={componentId}
      backgroundTop={scaledWidth(35)}
      title={`geolocation.${game}.header`}
      body={`geolocation.${game}.subHeader`}
      image={<NeedLocationSvg width={getImageWidth()} />}
    >
      <PrimaryButton
        text={t(`geolocation.${game}.acceptButton`)}
        onPress={onPlayOther ?? dismissModal}
        style={styles.button}
      />
      {onPlayOther && (
        <SecondaryButton
          text={t(`geolocation.${game}.rejectButton`)}
          onPress={dismissModal}
          style={styles.button}
        />
      )}
    </MessageModal>
  );
}

export const LocationDenied = ({componentId}: ScreenProps) => (
  <DeniedPlace componentId={componentId} game="rejected" />
);

export const SquadLocationDenied = ({componentId}: ScreenProps & {contestId?: string}) => (
  <DeniedPlace componentId={componentId} game="squadDenied" />
);

export const WheelsDenied = ({componentId}: ScreenProps) => (
  <DeniedPlace componentId={componentId} game="wheels" onPlayOther={showPickEmTab} />
);
