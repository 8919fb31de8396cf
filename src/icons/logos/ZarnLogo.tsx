/*
 * Shows the logo of the current edition and hides a device info popup behind it. Taps only raise a
 * counter; a long press reads it and, once it is high enough, collects the device data, builds the
 * text and opens the popup.
 */
import {useRef} from 'react';
import {Image} from 'react-native';

import {Product} from '@/constants/edition';
import {ButtonTypes} from '@/constants/presentation';
import {showPopup} from '@/navigation/messages';
import {clipboard} from '@/platform/clipboard';
import {Touchable} from '@/platform/touchable';
import {selectLastEnvironment, store} from '@/store';
import {getDeviceInfo} from '@/utils/device';

import {styles} from './styles';
import {ZarnDazuzarLogoSVG} from './ZarnMarks';

const TAPS_BEFORE_DEVICE_INFO = 5;

/**
 * The text is built once, so Copy puts exactly what the popup shows on the clipboard, even if the
 * environment changes while it is open.
 */
async function showDeviceInfo() {
  const {appVersion, appBuildNumber, platformVersion, idfv} = await getDeviceInfo();
  const indent = ' '.repeat(8);
  const content = [
    `Version: ${appVersion}`,
    `Build Number: ${appBuildNumber}`,
    `${indent}Platform Version: ${platformVersion}`,
    `${indent}Device Id: ${idfv}`,
    `${indent}Environment: ${selectLastEnvironment(store.getState())}`,
  ].join('\n');
  showPopup({
    title: 'Device Info',
    content,
    buttons: [
      {type: ButtonTypes.SECONDARY, text: 'Cancel'},
      {type: ButtonTypes.PRIMARY, text: 'Copy', onPress: () => clipboard.setText(content)},
    ],
  });
}

/** Logo for top bars. After five taps, a long press shows testers information about their device. */
export function ZarnLogo() {
  // A ref keeps the count without rendering again on each tap. It belongs to this mounted logo and
  // starts at 0 when the logo is mounted anew.
  const taps = useRef(0);
  const {logo, logoContainer} = styles;
  return (
    <Touchable
      style={logoContainer}
      accessibilityRole="image"
      accessibilityLabel={Product.select({default: 'Zarn Dazuzar', sports_tessel: 'Sports Tessel'})}
      focusable={false}
      onPress={() => {
        taps.current += 1;
      }}
      onLongPress={() => {
        // Further taps don't lock the popup again, because the count only grows.
        if (taps.current >= TAPS_BEFORE_DEVICE_INFO) void showDeviceInfo();
      }}
    >
      {Product.select({
        default: <ZarnDazuzarLogoSVG width={logo.width} />,
        sports_tessel: (
          <Image
            source={require('@/assets/tessel/tessel_x_zarn_full.png')}
            style={logo}
            resizeMode="contain"
          />
        ),
      })}
    </Touchable>
  );
}
