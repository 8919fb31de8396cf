/*
 * Opens banners, popups, overlays and a web page from buttons. Banners and popups are described as
 * data, keyed by button label, so a new variant needs only a new entry. The drawer and the failing
 * screen are opened by their registered names instead, which is why the names in the buttons must
 * match the registrations.
 */
import {View} from 'react-native';
import {GestureDetector} from 'react-native-gesture-handler';
import Animated from 'react-native-reanimated';

import {PressableOpacity, PrimaryButton, SecondaryButton, Text, useDrawerOverlay} from '@/components';
import {NagAlertTypes} from '@/constants/presentation';
import {ContentTypes} from '@/constants/remoteConfig';
import {
  openWebView,
  showNagAlert,
  showPopup,
  type NagAlertProps,
  type PopupButton,
  type PopupProps,
} from '@/navigation';
import {navigation} from '@/platform/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {configService} from '@/services/ConfigService';
import {Typography} from '@/theme';

import {styles} from '../gallery.styles';
import {Example} from '../Example';

/**
 * Builds one banner for each alert type and labels its button with the type in capitals, so `info`
 * becomes INFO. The long banner comes after the spread and turns `autoDismiss` off.
 */
const banners: {[name: string]: NagAlertProps} = {
  ...Object.fromEntries(
    Object.values(NagAlertTypes).map(type => [
      type.toUpperCase(),
      {type, i18nKey: 'errorMessaging.core.4.content', overrideTitleBarOffset: true},
    ]),
  ),
  'A LONG ONE': {type: 'info', i18nKey: 'errorMessaging.payments.25.content', autoDismiss: false},
};

/**
 * Has no press handler and is shared by two popups.
 */
const ok: PopupButton = {type: 'primary', text: 'GOT IT'};

/**
 * The variants cover different layouts. In `table`, a tab separates the cells and a line break the
 * rows, which gives three rows of two cells. The last popup repeats its paragraph twelve times to
 * outgrow the screen, and adds a long title and a disabled button.
 */
const popups: {[name: string]: PopupProps} = {
  'TWO BUTTONS': {
    title: 'Leave this page?',
    content: 'Your picks are not kept.',
    buttons: [
      {type: 'secondary', text: 'STAY'},
      {type: 'primary', text: 'LEAVE'},
    ],
  },
  'A TABLE': {
    title: 'Points',
    table: 'Goal\t3 pts\nAssist\t2 pts\nSave\t1 pt',
    body: 'Extra time counts.',
    buttons: [ok],
  },
  'MORE THAN FITS': {
    title: 'A title that needs more than one line on every phone',
    content: 'Ask %%contact support%% when the rules leave a question open.',
    body: '**Quality start**: six innings or more with at most three earned runs.\n\n'.repeat(12),
    buttons: [
      ok,
      {type: 'secondary', text: 'ASK LATER', disabled: true},
      {type: 'secondary', text: 'CANCEL'},
    ],
  },
};

/**
 * The hook needs the `instanceId` of this very screen, since that is what it is to dismiss. Its
 * results belong together: `panResponder` follows the drag, `animatedStyle` has to sit on the same
 * view to move it, and `visible` dims the backdrop. Pressing the area above the drawer calls
 * `dismiss` as well.
 */
export function Drawer({instanceId}: ScreenProps) {
  const {dismiss, panResponder, animatedStyle, visible} = useDrawerOverlay({componentId: instanceId});
  return (
    <View style={[styles.drawerScreen, visible && styles.dimmed]}>
      <PressableOpacity accessibilityLabel="Close" style={styles.aboveDrawer} onPress={dismiss} />
      <GestureDetector gesture={panResponder}>
        <Animated.View style={[styles.drawer, animatedStyle]}>
          <Text style={Typography.BODY}>Pull me down.</Text>
        </Animated.View>
      </GestureDetector>
    </View>
  );
}

/** Fails to render so that the gallery can show the error screen. */
export function BrokenScreen(): never {
  // Throws during rendering, not in a press handler, because React error boundaries catch only
  // errors of the former kind.
  throw new Error('This screen always fails');
}

/**
 * The failing screen is opened both as a modal and as an overlay, as the two take different
 * layouts: `showModal` wants a list of children, `showOverlay` a single screen.
 */
export const Messages = () => (
  <>
    <Example name="Banners">
      {Object.entries(banners).map(([name, banner]) => (
        <SecondaryButton key={name} text={name} onPress={() => showNagAlert(banner)} />
      ))}
    </Example>
    <Example name="Popups">
      {Object.entries(popups).map(([name, popup]) => (
        <PrimaryButton key={name} text={name} onPress={() => showPopup(popup)} />
      ))}
    </Example>
    <Example name="Screens and popups that fail to render">
      <SecondaryButton
        text="A MODAL"
        onPress={() => void navigation.showModal({children: [{name: '@gallery/broken'}]})}
      />
      <SecondaryButton
        text="A POPUP"
        onPress={() => void navigation.showOverlay({name: '@gallery/broken'})}
      />
    </Example>
    <Example name="Web page and drawer">
      <SecondaryButton
        text="RULES"
        onPress={() => openWebView({source: configService.getUrl(ContentTypes.TERMS) ?? ''})}
      />
      <SecondaryButton text="DRAWER" onPress={() => void navigation.showOverlay({name: '@gallery/drawer'})} />
    </Example>
  </>
);
