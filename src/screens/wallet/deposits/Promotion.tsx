import {useState} from 'react';
import {View} from 'react-native';

import {ImageWrapper} from '@/components';
import {ImageType} from '@/constants/schema';
import {useConfigService} from '@/services';
import {selectHasDeposited, store} from '@/store';
import {scaledWidth, wp} from '@/theme';

import {styles} from './DepositFunds.styles';

/** Shows a promotion image that depends on whether the player has deposited before. */
export function Promotion() {
  const configService = useConfigService();
  // Read this only once, because an image that appears later would move the buttons.
  const [lastDeposit] = useState(() => selectHasDeposited(store.getState()));
  const firstDepositPath = configService.getValue<string>('defaults.depositPromo');
  const nextDepositPath = configService.getValue<string>('defaults.extraDepositPromo');

  const isLastDepositLoaded = lastDeposit !== null;
  if (!isLastDepositLoaded) return null;

  const image = lastDeposit
    ? {path: nextDepositPath, width: scaledWidth(347), height: scaledWidth(188)}
    : {path: firstDepositPath, width: wp(100), height: scaledWidth(92)};
  if (!image.path) return null;

  return (
    <View style={styles.promotion}>
      <ImageWrapper {...image} type={ImageType.image} />
    </View>
  );
}
