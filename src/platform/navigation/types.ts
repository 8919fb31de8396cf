import type {ComponentType} from 'react';
import type {ColorValue, ImageSourcePropType} from 'react-native';

/** What a screen is given when it is shown. It may hold functions, so it never becomes route parameters. */
export type ScreenInputs = Record<string, unknown>;

/** One colour per appearance of the system; the client shows the same in both. */
export type AppearanceColor = {light: ColorValue; dark: ColorValue};

/**
 * Whoever registers components also tells the compiler of them here: `{screens, topBar}`, each a type that has the
 * props of every component under its name. From then on nothing can be shown under a name that nobody registers, or
 * with inputs that its component doesn't take.
 */
export interface RegisteredComponents {}

type Inputs<Props> = Props extends unknown ? Omit<Props, keyof ScreenProps> : never;

/** Inputs may be left out when each of them may; a component without any takes none. */
type Given<Props> = keyof Inputs<Props> extends never
  ? {inputs?: Record<string, never>}
  : {} extends Inputs<Props>
    ? {inputs?: Inputs<Props>}
    : {inputs: Inputs<Props>};

/** A name together with what is shown under it, for each component of this kind. */
type Named<Kind extends 'screens' | 'topBar'> = {
  [Owner in keyof RegisteredComponents]: RegisteredComponents[Owner] extends Record<Kind, infer Components>
    ? {[Name in keyof Components]: {name: Name} & Given<Components[Name]>}[keyof Components]
    : never;
}[keyof RegisteredComponents];

/** What a screen can or must be shown with. */
export type InputsOf<Name extends ScreenLayout['name']> = NonNullable<
  Extract<ScreenLayout, {name: Name}>['inputs']
>;

/** A registered component that stands in a top bar, given its inputs and its component id like a screen. */
export type TopBarComponent = {id?: string; alignment?: 'center'} & Named<'topBar'>;

export type TopBarButton = {id: string; component: TopBarComponent};

/**
 * Options lie over each other member by member: the default ones, those of the tabs and the stack around a screen,
 * those the screen brings along, those it is shown with, and those merged in later. A title, a background and a
 * list of buttons are replaced whole. Members with one possible value name the only way that bars are drawn.
 */
export type NavigationOptions = {
  topBar?: {
    visible?: boolean;
    title?: {component: TopBarComponent};
    background?: {color: AppearanceColor};
    /** Shown on every screen but the lowest of its stack. */
    backButton?: {
      visible?: boolean;
      showTitle?: false;
      enableMenu?: false;
      color?: ColorValue;
      /** With an id, a press is reported as `topBarButtonPressed`. */
      id?: string;
      /** False leaves it to the screen to answer that event. */
      popOnPress?: boolean;
    };
    leftButtons?: TopBarButton[];
    rightButtons?: TopBarButton[];
  };
  bottomTabs?: {
    visible?: boolean;
    backgroundColor?: ColorValue;
    titleDisplayMode?: 'alwaysShow';
    animateTabSelection?: false;
    /**
     * Selects a tab by position; merged into the tabs' root or into any screen inside the tabs. A position without
     * a tab changes nothing.
     */
    currentTabIndex?: number;
  };
  /** The button of a tab; merged into any screen of the tab or its stack. */
  bottomTab?: {
    text?: string;
    icon?: ImageSourcePropType;
    /** From the edges of the square that a tab's picture may fill, a fifth of a phone's width. */
    iconInsets?: {top: number; right: number; bottom: number; left: number};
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
    /** Behind an overlay's content; transparent unless given. */
    componentBackgroundColor?: ColorValue;
  };
  statusBar?: {
    /** Read from the default options: it is the same on every screen. */
    visible?: boolean;
    /** Of its texts. By default they can be read on the top bar or, without one, on the background. */
    style?: 'light' | 'dark';
  };
  /**
   * An overlay keeps touches from the screens beneath unless this is false. Then its own views decide: those that
   * only hold others must have `pointerEvents="box-none"`.
   */
  overlay?: {
    interceptTouchOutside?: boolean;
    /** It speaks of no screen: only its own id takes it away. */
    isPersistent?: boolean;
  };
  /** The screen cannot be left by a gesture or the back button. */
  dismissible?: boolean;
  /** False for a screen on which fingers move something: it goes neither down nor aside with them. */
  gestureEnabled?: boolean;
};

export type ScreenLayout = {id?: string; options?: NavigationOptions} & Named<'screens'>;
export type StackLayout = {id?: string; children: ScreenLayout[]; options?: NavigationOptions};
export type TabsLayout = {id?: string; tabs: StackLayout[]; options?: NavigationOptions};
export type RootLayout = {stack: StackLayout} | {bottomTabs: TabsLayout};

/** Options that a screen brings along: fixed, or made from the inputs it is shown with. */
export type StaticOptions = NavigationOptions | ((inputs: any) => NavigationOptions);

/**
 * The same screen may be open twice, so two instances may share a component id. Commands take either id: by the
 * component id they reach the topmost instance, by the instance id always the very one.
 */
export type ScreenProps = {componentId: string; instanceId: string};
/** A component as the registry takes it, which may bring options of its own. */
export type RegisteredComponent = ComponentType<any> & {options?: StaticOptions};

export type ComponentKind = 'screen' | 'topBarTitle' | 'topBarButton';
export type ComponentEvent = ScreenProps & {componentName: string; kind: ComponentKind};

export type CommandName =
  | 'setRoot'
  | 'push'
  | 'pop'
  | 'popTo'
  | 'popToRoot'
  | 'showModal'
  | 'dismissModal'
  | 'dismissAllModals'
  | 'showOverlay'
  | 'dismissOverlay'
  | 'dismissAllOverlays'
  | 'mergeOptions'
  | 'setDefaultOptions';

export type NavigationEvents = {
  /** The client was launched; may come again in one process. Who listens too late still hears of the last one. */
  appLaunched: void;
  /** A screen, with what stands in its top bar, came into view: also when it is uncovered again. */
  componentDidAppear: ComponentEvent;
  componentDidDisappear: ComponentEvent;
  /** However it was dismissed. `stackId` is the id of the modal's stack. */
  modalDismissed: {stackId: string; modalsRemaining: number};
  /** The back button was pressed on a modal that may not be left by it. */
  modalAttemptedToDismiss: {stackId: string};
  /** The back button was pressed while this overlay keeps the player from the screens; it closes itself or stays. */
  overlayAttemptedToDismiss: ScreenProps;
  /** Sent when the command is given, whatever comes of it. A modal closed by a gesture counts as `dismissModal`. */
  commandIssued: {name: CommandName};
  topBarButtonPressed: ScreenProps & {buttonId: string};
};

export type Unsubscribe = () => void;

/**
 * Commands that anyone may call from anywhere, also before anything is shown: they then wait for it. An id names a
 * screen by its component id or instance id, or a stack by its stack id; of several the topmost. A command resolves
 * when its effect is in place. One with nothing to do (pop at the root, dismiss all with none open) resolves too; one
 * whose target does not exist rejects.
 */
export interface Navigation {
  /** What `load` names is loaded when it is first shown. */
  registerComponent(name: string, load: () => RegisteredComponent): void;
  setDefaultOptions(options: NavigationOptions): void;
  setRoot(root: RootLayout): Promise<void>;
  push(id: string, screen: ScreenLayout): Promise<void>;
  pop(id: string): Promise<void>;
  /** Back to this screen, whatever stands above it in its stack. */
  popTo(id: string): Promise<void>;
  popToRoot(id: string): Promise<void>;
  showModal(stack: StackLayout): Promise<void>;
  /** Takes a stack id or the component id of a screen inside; with the same id twice, the topmost goes. */
  dismissModal(id: string): Promise<void>;
  dismissAllModals(): Promise<void>;
  /** Resolves to the overlay's component id. */
  showOverlay(overlay: ScreenLayout): Promise<string>;
  dismissOverlay(id: string): Promise<void>;
  /** But for lasting ones. */
  dismissAllOverlays(): Promise<void>;
  mergeOptions(id: string, options: NavigationOptions): void;
  /** The screen that the player sees in this one's stack, if it is another one. */
  getScreenAbove(id: string): {name: string; inputs: ScreenInputs} | undefined;
  /** What the player sees, beneath any overlay. */
  getTopScreen(): {name: string; instanceId: string; inputs: ScreenInputs} | undefined;
  /** Whether no tab, modal or other screen stands above this one. One that is asked for counts before it is drawn. */
  isOnTop(id: string): boolean;
  /** Whether this screen hasn't been closed. One that is closing stays mounted until it is out of sight. */
  isOpen(id: string): boolean;
  /**
   * The screen that remains when everything above is closed: the lowest of the tab in front. Its instance id, which is
   * given, begins with its name.
   */
  getRootScreenId(): string | undefined;
  /** Whether the player has anything to close or to go back from. */
  isAnythingOpen(): boolean;
  /** Whether the screen with this instance id is the one that the player sees. */
  isInView(instanceId: string): boolean;
  addListener<Name extends keyof NavigationEvents>(
    name: Name,
    listener: (event: NavigationEvents[Name]) => void,
  ): Unsubscribe;
  /** Resolves when everything asked for so far is on the screen. */
  waitForNavigation(): Promise<void>;
  /** Heights in points. The top bar stands below the status bar, the bottom tabs above the lower safe area. */
  constants(): {topBarHeight: number; statusBarHeight: number; bottomTabsHeight: number};
}
