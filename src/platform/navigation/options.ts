import type {NavigationOptions} from './types';

export type FullOptions = NavigationOptions &
  Required<Omit<NavigationOptions, 'dismissible' | 'gestureEnabled' | 'topBar'>> & {
    topBar: NonNullable<NavigationOptions['topBar']> & {
      backButton: NonNullable<NonNullable<NavigationOptions['topBar']>['backButton']>;
    };
  };

/** Members that are there but undefined leave what lies below. */
function lay<T extends object>(lower: T | undefined, upper: T | undefined): T {
  const given = Object.entries(upper ?? {}).filter(([, value]) => value !== undefined);
  return Object.assign({}, lower, Object.fromEntries(given));
}

export function combineOptions(lower: NavigationOptions, upper: NavigationOptions = {}): FullOptions {
  return {
    ...lay(lower, upper),
    topBar: {
      ...lay(lower.topBar, upper.topBar),
      backButton: lay(lower.topBar?.backButton, upper.topBar?.backButton),
    },
    bottomTabs: lay(lower.bottomTabs, upper.bottomTabs),
    bottomTab: lay(lower.bottomTab, upper.bottomTab),
    layout: lay(lower.layout, upper.layout),
    statusBar: lay(lower.statusBar, upper.statusBar),
    overlay: lay(lower.overlay, upper.overlay),
  };
}
