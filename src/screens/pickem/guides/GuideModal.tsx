import type {ReactNode} from 'react';
import {View} from 'react-native';

import {HowToPlayBottomBar, ModalHeader} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {useNavigation} from '@/navigation';
import {useConfigService} from '@/services';
import {COLORS, createThemedStyles, scaledWidth, getBottomInsetStyle} from '@/theme';
import type {I18NType} from '@/utils';

const {styles} = createThemedStyles({
  base: {
    page: {flex: 1, ...getBottomInsetStyle(), backgroundColor: COLORS.BASE_SURFACE},
    image: {flex: 1, width: '100%', justifyContent: 'center', marginVertical: scaledWidth(12)},
  },
  editions: {sports_tessel: {page: {backgroundColor: COLORS.BASE_BACKGROUND}}},
});

type Props = {
  componentId: string;
  title?: I18NType;
  /** Shows signed-out players the link to the full rules instead of sign-up and login buttons. */
  showRules?: boolean;
  children: ReactNode;
};

/** Modal that explains a game. Links to the full rules, or to sign-up for signed-out players. */
export function GuideModal({componentId, title, showRules, children}: Props) {
  const configService = useConfigService();
  const {dismissModal} = useNavigation(componentId);
  return (
    <View style={styles.page}>
      <ModalHeader componentId={componentId} title={title} />
      <View style={styles.image}>{children}</View>
      <HowToPlayBottomBar
        dismissModal={() => void dismissModal()}
        rulesUrl={configService.getUrl(ContentTypes.HOW_TO_PLAY) ?? ''}
        showRules={showRules}
      />
    </View>
  );
}
