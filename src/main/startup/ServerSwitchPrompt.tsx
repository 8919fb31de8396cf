import {messagePageStyles as styles, SecondaryButton} from '@/components';
import type {EnvironmentConfig} from '@/constants/environments';
import {UpdateIcon} from '@/icons/ReloadIcon';
import {BackgroundSvgPaths} from '@/illustrations';

import {getImageWidth, FallbackScreen} from '../FallbackScreen';

type Props = {server: EnvironmentConfig; onAnswer: (isConfirmed: boolean) => void};

/**
 * Asks for confirmation before a link switches the app to another server. The server's name and URL come from the app,
 * not from the link, so a malicious link can't display its own text.
 */
export function ServerSwitchPrompt({server, onAnswer}: Props) {
  // This text isn't translated, because the translations aren't loaded yet.
  return (
    <FallbackScreen
      background={BackgroundSvgPaths.BACKGROUND_1}
      title="Use a Test Setup?"
      body={`A link asks the app to use the server "${server.environment}"\n${server.apiURL}\n\nOnly testers need this. You may be logged out.`}
      image={<UpdateIcon width={getImageWidth()} />}
      button="NO, STAY HERE"
      onPress={() => onAnswer(false)}
    >
      <SecondaryButton text="YES, SWITCH" onPress={() => onAnswer(true)} style={styles.button} />
    </FallbackScreen>
  );
}
