import {messagePageStyles as styles, SecondaryButton} from '@/components';
import type {EnvironmentConfig} from '@/constants/environments';
import {UpdateIcon} from '@/icons/ReloadIcon';
import {BackgroundSvgPaths} from '@/illustrations';

import {getImageWidth, FallbackScreen} from '../FallbackScreen';

type Props = {server: EnvironmentConfig; onAnswer: (isYes: boolean) => void};

/**
 * Any web page can open a tester's link, and whoever follows it logs in at other servers. Nothing of the link's own
 * text is shown here; the texts are fixed, since no table of them is loaded yet.
 */
export function ServerSwitchPrompt({server, onAnswer}: Props) {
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
