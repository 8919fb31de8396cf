import {openAnyModal} from '@/navigation/modals';
import {navigation} from '@/platform/navigation';

import {registeredComponents} from './registerScreens';

/** For who is given a name and inputs apart, which the compiler can't match. */
type AnyScreen = {name: string; inputs?: object};
const commands: {push(id: string, screen: AnyScreen): Promise<void>} = navigation;

export type Way = 'push' | 'modal';

/**
 * What is pushed says how the bars around it look, but for the steps of the onboarding, where whoever pushes them does.
 * What opens as a modal has a header of its own.
 */
function usualWay({name, inputs = {}}: AnyScreen): Way {
  if (name.startsWith('@onboarding/')) return 'push';
  const {options} = registeredComponents[name]!();
  const {topBar, bottomTabs} = (typeof options === 'function' ? options({...inputs}) : options) ?? {};
  return topBar?.title || bottomTabs ? 'push' : 'modal';
}

/** Shows any screen above the one that is named, for who only wants to see it: a tester, or a test. */
export async function showScreen(screen: AnyScreen, componentId: string, way = usualWay(screen)) {
  if (way === 'push') await commands.push(componentId, screen);
  else openAnyModal(screen.name, screen.inputs);
}
