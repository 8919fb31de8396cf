import type {ComponentType} from 'react';
import type {ColorValue, ImageSourcePropType} from 'react-native';

/** What a screen is given when it is shown. It may hold functions, so it never becomes route parameters. */
export type ScreenInputs = Record<string, unknown>;

/** One colour per appearance of the system; the client shows the same in both. */
export type AppearanceColor = {light: ColorValue; dark: ColorValue};

export type TopBarComponent = {
  id?: string;
  name: string;
  inputs?: ScreenInputs;
  alignment?: 'center' | 'fill';
};

export type TopBarButton = {id: string; component?: TopBarComponent; text?: string; color?: ColorValue};

export type NavigationOptions = {
  topBar?: {
    visible?: boolean;
    title?: {text?: string; component?: TopBarComponent};
    background?: {color: AppearanceColor};
    backButton?: {visible?: boolean; showTitle?: boolean; color?: ColorValue; enableMenu?: boolean};
    leftButtons?: TopBarButton[];
    rightButtons?: TopBarButton[];
  };
  bottomTabs?: {
    visible?: boolean;
    backgroundColor?: ColorValue;
    titleDisplayMode?: 'alwaysShow' | 'alwaysHide';
    animateTabSelection?: boolean;
    /** Selects a tab by position; merged into the tabs' root or into any screen inside the tabs. */
    currentTabIndex?: number;
  };
  bottomTab?: {
    text?: string;
    icon?: ImageSourcePropType;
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
    /** Behind an overlay's content. */
    componentBackgroundColor?: ColorValue;
  };
  statusBar?: {visible?: boolean; style?: 'light' | 'dark'};
  /** An overlay that takes outside touches keeps them from the screens beneath. */
  overlay?: {interceptTouchOutside?: boolean};
  /** The screen cannot be left by a gesture or the back button. */
  dismissible?: boolean;
};

export type ScreenLayout = {id?: string; name: string; inputs?: ScreenInputs; options?: NavigationOptions};
export type StackLayout = {id?: string; children: ScreenLayout[]; options?: NavigationOptions};
export type TabsLayout = {id?: string; tabs: StackLayout[]; options?: NavigationOptions};
export type RootLayout = {stack: StackLayout} | {bottomTabs: TabsLayout};

/** Options that a screen brings along: fixed, or made from the inputs it is shown with. */
export type StaticOptions = NavigationOptions | ((inputs: ScreenInputs) => NavigationOptions);

export type ScreenProps = {componentId: string};
/** A component as the registry takes it; each names itself and may bring options of its own. */
export type RegisteredComponent = ComponentType<any> & {options?: StaticOptions};

export type ComponentKind = 'screen' | 'topBarTitle' | 'topBarButton';

export type NavigationEvents = {
  /** The client was launched; may come again in one process. */
  appLaunched: void;
  componentDidAppear: {componentId: string; componentName: string; kind: ComponentKind};
  componentDidDisappear: {componentId: string; componentName: string; kind: ComponentKind};
  /** `stackId` is the id of the modal's stack. */
  modalDismissed: {stackId: string; modalsRemaining: number};
  /** A modal that may not be left by gesture was pulled at. */
  modalAttemptedToDismiss: {stackId: string};
  commandIssued: {name: string};
  topBarButtonPressed: {componentId: string; buttonId: string};
};

export type Unsubscribe = () => void;

/**
 * Commands that anyone may call from anywhere. An id names a shown screen by its component id, or a stack by its
 * stack id. A command with nothing to do (pop at the root, dismiss with none open) resolves; one whose target
 * does not exist rejects.
 */
export interface Navigation {
  registerComponent(name: string, wrapped: () => ComponentType<any>, bare: RegisteredComponent): void;
  setDefaultOptions(options: NavigationOptions): void;
  setRoot(root: RootLayout): Promise<void>;
  push(id: string, screen: ScreenLayout): Promise<void>;
  pop(id: string): Promise<void>;
  popToRoot(id: string): Promise<void>;
  showModal(stack: StackLayout): Promise<void>;
  /** Takes a stack id or the component id of a screen inside; with the same id twice, the topmost goes. */
  dismissModal(id: string): Promise<void>;
  dismissAllModals(): Promise<void>;
  /** Resolves to the overlay's component id. */
  showOverlay(overlay: ScreenLayout): Promise<string>;
  dismissOverlay(id: string): Promise<void>;
  dismissAllOverlays(): Promise<void>;
  mergeOptions(id: string, options: NavigationOptions): void;
  addListener<Name extends keyof NavigationEvents>(
    name: Name,
    listener: (event: NavigationEvents[Name]) => void,
  ): Unsubscribe;
  /** Height in points of the top bar below the status bar; 0 while none is measured. */
  constants(): {topBarHeight: number; statusBarHeight: number; bottomTabsHeight: number};
}
