/*
 * Screens for players whose location doesn't allow a game. They share one layout, and the
 * `message` prop picks the translations, so 'wheels' leads to `geolocation.wheels.header`. Each
 * value of `message` needs its own set of keys.
 */
import {messagePageStyles as styles, NeedLocationSvg, PrimaryButton, SecondaryButton} from '@/components';
import {t} from '@/i18n';
import {showPickEmTab, useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {MessageModal} from '@/screens/shared/MessageModal';
import {scaledWidth} from '@/theme';

import {getImageWidth} from './getImageWidth';

type Props = Pick<ScreenProps, 'componentId'> & {
  /** Key of the message in the `geolocation` translations. */
  message: 'rejected' | 'squadDenied' | 'wheels';
  /** Opens a game that is allowed at the player's location. If omitted, the screen has only a close button. */
  onPlayOtherGame?: () => void;
};

/**
 * `onPlayOtherGame` changes the role of the main button. Without it, that button closes the screen
 * and the second button is left out. With it, the main button opens the other game and the second
 * one closes the screen, so there is a way out in both cases.
 */
function GameUnavailable({componentId, message, onPlayOtherGame}: Props) {
  const {dismissModal} = useNavigation(componentId);
  return (
    <MessageModal
      componentId={componentId}
      backgroundTop={scaledWidth(35)}
      title={`geolocation.${message}.header`}
      body={`geolocation.${message}.subHeader`}
      image={<NeedLocationSvg width={getImageWidth()} />}
    >
      <PrimaryButton
        text={t(`geolocation.${message}.acceptButton`)}
        onPress={onPlayOtherGame ?? dismissModal}
        style={styles.button}
      />
      {onPlayOtherGame && (
        <SecondaryButton
          text={t(`geolocation.${message}.rejectButton`)}
          onPress={dismissModal}
          style={styles.button}
        />
      )}
    </MessageModal>
  );
}

export const LocationDenied = ({componentId}: ScreenProps) => (
  <GameUnavailable componentId={componentId} message="rejected" />
);

export const SquadLocationDenied = ({componentId}: ScreenProps & {contestId?: string}) => (
  <GameUnavailable componentId={componentId} message="squadDenied" />
);

/**
 * The only one of these screens that offers another game, so it shows two buttons.
 */
export const WheelsDenied = ({componentId}: ScreenProps) => (
  <GameUnavailable componentId={componentId} message="wheels" onPlayOtherGame={showPickEmTab} />
);
