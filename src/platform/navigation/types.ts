import type {ComponentType} from 'react';
import type {ColorValue, ImageSourcePropType} from 'react-native';

/** Props that a command passes to a screen. They can contain functions, so they aren't stored as route params. */
export type ScreenInputs = Record<string, unknown>;

/** Colors for light and dark mode. The app uses the same color for both. */
export type AppearanceColor = {light: ColorValue; dark: ColorValue};

/**
 * Modules that register components extend this interface so that TypeScript checks the names and inputs in layouts.
 * Each member has the type `{screens: {[name]: Props}, topBar: {[name]: Props}}`.
 */
export interface RegisteredComponents {}

type Inputs<Props> = Props extends unknown ? Omit<Props, keyof ScreenProps> : never;

/** Makes `inputs` optional if the component has no required inputs. */
type InputsMember<Props> = keyof Inputs<Props> extends never
  ? {inputs?: Record<string, never>}
  : {} extends Inputs<Props>
    ? {inputs?: Inputs<Props>}
    : {inputs: Inputs<Props>};

/** A union with the name and inputs of each registered component. */
type NameAndInputs<Kind extends 'screens' | 'topBar'> = {
  [Owner in keyof RegisteredComponents]: RegisteredComponents[Owner] extends Record<Kind, infer Components>
    ? {[Name in keyof Components]: {name: Name} & InputsMember<Components[Name]>}[keyof Components]
    : never;
}[keyof RegisteredComponents];

export type InputsOf<Name extends ScreenLayout['name']> = NonNullable<
  Extract<ScreenLayout, {name: Name}>['inputs']
>;

/** A registered component in a top bar. Its `componentId` prop is `id`, or the name if there is no `id`. */
export type TopBarComponent = {id?: string} & NameAndInputs<'topBar'>;

export type TopBarButton = {id: string; component: TopBarComponent};

/**
 * Options are merged from these sources, in ascending priority: `setDefaultOptions`, the tabs, the stack, the
 * component's `options`, the screen's layout, and `mergeOptions`. Titles, backgrounds, and button lists are replaced as
 * a whole.
 */
export type NavigationOptions = {
  topBar?: {
    visible?: boolean;
    title?: {component: TopBarComponent};
    background?: {color: AppearanceColor};
    /** Appears on all screens except the first one of a stack. */
    backButton?: {
      visible?: boolean;
      color?: ColorValue;
      /** If set, each press emits `topBarButtonPressed` with this ID. */
      id?: string;
      /** False if the screen handles `topBarButtonPressed` and decides whether to close. */
      popOnPress?: boolean;
    };
    leftButtons?: TopBarButton[];
    rightButtons?: TopBarButton[];
  };
  bottomTabs?: {
    visible?: boolean;
    backgroundColor?: ColorValue;
    /**
     * Selects the tab with this index. Works only in `mergeOptions`, with the ID of the tabs or of any screen inside
     * them. Invalid indexes are ignored.
     */
    currentTabIndex?: number;
  };
  /** A tab's button in the tab bar. `mergeOptions` accepts the ID of any screen in the tab. */
  bottomTab?: {
    text?: string;
    icon?: ImageSourcePropType;
    iconColor?: ColorValue;
    selectedIconColor?: ColorValue;
    textColor?: ColorValue;
    selectedTextColor?: ColorValue;
    fontFamily?: string;
    fontSize?: number;
    badge?: string;
    badgeColor?: ColorValue;
  };
  layout?: {
    orientation?: 'portrait';
    backgroundColor?: ColorValue;
  };
  statusBar?: {
    /** Text color. By default, it contrasts with the top bar or, without one, the screen background. */
    style?: 'light' | 'dark';
  };
  overlay?: {
    /**
     * By default, an overlay blocks all touches on the screens behind it. If false, touches pass through its empty
     * areas. Its container views then need `pointerEvents="box-none"`.
     */
    interceptTouchOutside?: boolean;
    /** Keeps a banner open when `dismissAllOverlays` is called. Other banners appear in front of it. */
    isPersistent?: boolean;
  };
  /** False if neither gestures nor the back button can close the screen. */
  dismissible?: boolean;
  /**
   * False for screens with their own drag gestures. A modal then can't be pulled down, and iOS accepts the back swipe
   * only at the screen edge.
   */
  gestureEnabled?: boolean;
};

export type ScreenLayout = {id?: string; options?: NavigationOptions} & NameAndInputs<'screens'>;
export type StackLayout = {id?: string; children: ScreenLayout[]; options?: NavigationOptions};
export type TabsLayout = {id?: string; tabs: StackLayout[]; options?: NavigationOptions};
export type RootLayout = {stack: StackLayout} | {bottomTabs: TabsLayout};

/** A component's `options`: an object, or a function of the component's inputs. */
export type StaticOptions = NavigationOptions | ((inputs: any) => NavigationOptions);

/**
 * `componentId` is the ID from the layout. If several open screens have the same `componentId`, commands use the
 * topmost one. `instanceId` is always unique, and commands accept it too.
 */
export type ScreenProps = {componentId: string; instanceId: string};
export type RegisteredComponent = ComponentType<any> & {options?: StaticOptions};

export type ComponentKind = 'screen' | 'topBarTitle' | 'topBarButton';
export type ComponentEvent = ScreenProps & {componentName: string; kind: ComponentKind};

export type NavigationEvents = {
  /**
   * The app has started. On Android, this can happen several times in one process. Listeners that subscribe later
   * receive the event too.
   */
  appLaunched: void;
  /**
   * A screen, an overlay, or a component in the top bar became visible. Also emitted when a screen or modal above it
   * has closed.
   */
  componentDidAppear: ComponentEvent;
  componentDidDisappear: ComponentEvent;
  /** A modal has closed because of a command, the back button, or a gesture. `stackId` is the ID of its stack. */
  modalDismissed: {stackId: string; modalsRemaining: number};
  /** The back button was pressed on a modal with `dismissible: false`. */
  modalAttemptedToDismiss: {stackId: string};
  /** An overlay should close, for example because the back button was pressed. Drawers close, but popups stay. */
  overlayAttemptedToDismiss: ScreenProps;
  topBarButtonPressed: ScreenProps & {buttonId: string};
};

export type Unsubscribe = () => void;

/**
 * Navigation commands. Any module can call them, even before the first screen has rendered. They run one after another.
 *
 * An `id` is the `componentId` or `instanceId` of a screen, or the ID of a stack. If several match, the topmost one is
 * used. Commands resolve when their change has rendered, or if there is nothing to change, such as `pop` on the first
 * screen. They reject if nothing matches the `id`.
 */
export interface Navigation {
  /** Calls `load` when the component is needed for the first time. */
  registerComponent(name: string, load: () => RegisteredComponent): void;
  setDefaultOptions(options: NavigationOptions): void;
  setRoot(root: RootLayout): Promise<void>;
  push(id: string, screen: ScreenLayout): Promise<void>;
  pop(id: string): Promise<void>;
  /** Closes all screens above the given one in its stack. */
  popTo(id: string): Promise<void>;
  popToRoot(id: string): Promise<void>;
  showModal(stack: StackLayout): Promise<void>;
  /** Accepts the ID of the modal's stack or of any screen in it. */
  dismissModal(id: string): Promise<void>;
  dismissAllModals(): Promise<void>;
  /** Resolves to the overlay's `componentId`. */
  showOverlay(overlay: ScreenLayout): Promise<string>;
  dismissOverlay(id: string): Promise<void>;
  /** Closes all overlays except those with `isPersistent`. */
  dismissAllOverlays(): Promise<void>;
  mergeOptions(id: string, options: NavigationOptions): void;
  /** Returns the top screen of the given screen's stack, or undefined if the given screen is at the top. */
  getScreenAbove(id: string): {name: string; inputs: ScreenInputs} | undefined;
  /** Returns the visible screen, ignoring overlays. */
  getTopScreen(): {name: string; instanceId: string; inputs: ScreenInputs} | undefined;
  /**
   * Whether the given screen is visible, ignoring overlays. Changes as soon as a command runs, before the new screen
   * renders.
   */
  isOnTop(id: string): boolean;
  /** Whether the given screen is open. A closed screen may stay mounted for a moment. */
  isOpen(id: string): boolean;
  /**
   * Returns the `instanceId` of the first screen in the root stack or the selected tab. It starts with the screen's
   * name.
   */
  getRootScreenId(): string | undefined;
  /** Whether the back button has anything to close, such as a screen, a modal, or a popup. */
  isAnythingOpen(): boolean;
  /** Like `isOnTop`, but changes only after the new screen has rendered. */
  isInView(instanceId: string): boolean;
  addListener<Name extends keyof NavigationEvents>(
    name: Name,
    listener: (event: NavigationEvents[Name]) => void,
  ): Unsubscribe;
  /** Resolves when all previous commands have rendered, except those for overlays. */
  waitForNavigation(): Promise<void>;
  /** Heights in points. `topBarHeight` excludes the status bar. `bottomTabsHeight` includes the bottom inset. */
  constants(): {topBarHeight: number; statusBarHeight: number; bottomTabsHeight: number};
}
