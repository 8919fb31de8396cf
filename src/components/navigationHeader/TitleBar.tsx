/*
 * Lays out the profile button, the logo and the balance in one row. Both outer cells have `flex:
 * 1` and so share the remaining width equally, which keeps the logo centred even when the balance
 * is absent.
 */
import {View} from 'react-native';

import {UngatedWrapper} from '@/components/signedOut/UngatedWrapper';
import {MinimalLogo} from '@/icons/logos/MinimalLogo';

import {Balance} from './Balance';
import {styles} from './navigationHeader.styles';
import {ProfileButton} from './ProfileButton';

export const TitleBar = ({parentComponentId}: {parentComponentId: string}) => (
  <View style={styles.titleBar}>
    <View style={styles.leftCell}>
      <UngatedWrapper>
        <ProfileButton parentComponentId={parentComponentId} />
      </UngatedWrapper>
    </View>
    <MinimalLogo />
    <View style={styles.rightCell}>
      <Balance parentComponentId={parentComponentId} />
    </View>
  </View>
);
