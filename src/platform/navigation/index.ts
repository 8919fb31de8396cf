/**
 * The app's own layer on top of React Navigation. All screens use it. React Navigation renders the stacks, tabs, and
 * modals. This layer adds what the app needs beyond that:
 *
 * - **Commands from anywhere.** Notifications, links, and services navigate without a component. Commands wait until the
 *   navigators have mounted and run one after another. React Navigation drops actions before it's ready.
 * - **Promises.** A command resolves when its change has rendered, so callers can continue on the new screen.
 * - **Overlays.** Popups, drawers, and banners appear above all screens and modals, and leave those mounted.
 * - **Functions as inputs.** Screens receive callbacks such as `onSuccess`. React Navigation's params must be
 *   serializable.
 * - **Checked names and inputs.** TypeScript rejects screens that aren't registered and inputs that they don't take.
 * - **Events.** Analytics logs screen views, and popups wait until the player is idle on the right screen.
 * - **Touch guards.** The second half of a double tap doesn't press anything on the screen that the first half opened.
 * - **The back button.** It respects popups and screens that can't be dismissed, on Android and in browsers.
 * - **Browsers.** The sandbox runs the app in browsers. There, this layer also adds transitions and moves the focus.
 *
 * How a command works: `commands.ts` computes the next navigation state with a function from `treeUpdates.ts`.
 * `container.ts` passes the state to React Navigation and waits until it has rendered. Then `componentEvents.ts` emits
 * the events. `instances.ts` stores the inputs and options of the screens, and `overlayStore.ts` the open overlays.
 */
export {navigation} from './commands';
export {NavigationRoot} from './NavigationRoot';
export type * from './types';
export {useScreenPresentation} from './useScreenPresentation';
