import {useState} from 'react';
import {View} from 'react-native';

import {ImageWrapper} from '@/components';
import {ImageType} from '@/constants/schema';
import {useConfigService} from '@/services';
import {selectHasDeposited, store} from '@/store';
import {scaledWidth, wp} from '@/theme';

import {styles} from './DepositFunds.styles';

/** What a deposit earns: the first one, or a further one. */
export function Promotion() {
  const configService = useConfigService();
  // Right after a log-in it may not be known yet. A picture that came later would move what is about to be pressed.
  const [lastDeposit] = useState(() => selectHasDeposited(store.getState()));
  const first = configService.getValue<string>('defaults.depositPromo');
  const further = configService.getValue<string>('defaults.extraDepositPromo');

  const picture =
    (lastDeposit === false && first && {path: first, width: wp(100), height: scaledWidth(92)}) ||
    (lastDeposit && further && {path: further, width: scaledWidth(347), height: scaledWidth(188)});
  if (!picture) return null;
  return (
    <View style={styles.promotion}>
      <ImageWrapper {...picture} type={ImageType.image} />
    </View>
  );
}
