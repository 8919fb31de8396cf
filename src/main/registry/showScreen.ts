import {openAnyModal} from '@/navigation/modals';
import {navigation} from '@/platform/navigation';

import {getDefaultPresentation, type Presentation} from '../sandboxUrl';
import {registeredComponents} from './registerScreens';

type AnyScreen = {name: string; inputs?: object};
/** `navigation` without type checks for screen names and inputs. */
const untypedNavigation: {push(id: string, screen: AnyScreen): Promise<void>} = navigation;

/** Opens any screen above the screen with `componentId`. Only for tests and sandbox builds. */
export async function showScreen(screen: AnyScreen, componentId: string, presentation?: Presentation) {
  const {name, inputs} = screen;
  const getComponent = registeredComponents[name]!;
  const chosenPresentation = presentation ?? getDefaultPresentation(name, getComponent(), inputs);
  if (chosenPresentation === 'push') await untypedNavigation.push(componentId, screen);
  else openAnyModal(name, inputs);
}
