import {openAnyModal} from '@/navigation/modals';
import {navigation} from '@/platform/navigation';

import {getDefaultPresentation, type Presentation} from '../sandboxUrl';
import {registeredComponents} from './registerScreens';

/** For who is given a name and inputs apart, which the compiler can't match. */
type AnyScreen = {name: string; inputs?: object};
const commands: {push(id: string, screen: AnyScreen): Promise<void>} = navigation;

/** Shows any screen above the one that is named, for who only wants to see it: a tester, or a test. */
export async function showScreen(screen: AnyScreen, componentId: string, way?: Presentation) {
  const {name, inputs} = screen;
  const chosen = way ?? getDefaultPresentation(name, registeredComponents[name]!(), inputs);
  if (chosen === 'push') await commands.push(componentId, screen);
  else openAnyModal(name, inputs);
}
