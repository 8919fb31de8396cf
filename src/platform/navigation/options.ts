/*
 * Layers one set of navigation options over another without changing either. Groups such as
 * `topBar` merge field by field, and the back button inside it does too, but deeper values such as
 * a title are replaced whole.
 */
import type {NavigationOptions} from './types';

/** Options with every nested object filled in so that `options.bottomTabs.visible` works without `?.`. */
export type FullOptions = NavigationOptions &
  Required<Omit<NavigationOptions, 'dismissible' | 'gestureEnabled' | 'topBar'>> & {
    topBar: NonNullable<NavigationOptions['topBar']> & {
      backButton: NonNullable<NonNullable<NavigationOptions['topBar']>['backButton']>;
    };
  };

/** Like `{...base, ...overrides}`, but ignores undefined overrides. */
function mergeDefined<T extends object>(base: T | undefined, overrides: T | undefined): T {
  // Only undefined is dropped, so `visible: false` still overrides an inherited `true`.
  const definedOverrides = Object.entries(overrides ?? {}).filter(([, value]) => value !== undefined);
  return Object.assign({}, base, Object.fromEntries(definedOverrides));
}

export function combineOptions(base: NavigationOptions, overrides: NavigationOptions = {}): FullOptions {
  // The spread must come first. Placed last, it would overwrite the merged groups below with
  // partial ones.
  return {
    ...mergeDefined(base, overrides),
    topBar: {
      ...mergeDefined(base.topBar, overrides.topBar),
      backButton: mergeDefined(base.topBar?.backButton, overrides.topBar?.backButton),
    },
    bottomTabs: mergeDefined(base.bottomTabs, overrides.bottomTabs),
    bottomTab: mergeDefined(base.bottomTab, overrides.bottomTab),
    layout: mergeDefined(base.layout, overrides.layout),
    statusBar: mergeDefined(base.statusBar, overrides.statusBar),
    overlay: mergeDefined(base.overlay, overrides.overlay),
  };
}
