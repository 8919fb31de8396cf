import type {ReactNode} from 'react';

import {useDrawerOverlay} from '@/components/useDrawerOverlay';
import type {TranslationKey} from '@/i18n';
import type {ScreenProps} from '@/platform/navigation/types';

import {DrawerSheet} from './DrawerSheet';

/** Generic drawer. `children` must set their own background color. */
export const ModalOverlay = ({
  instanceId,
  titleKey,
  children,
}: ScreenProps & {titleKey: TranslationKey; children?: ReactNode}) => (
  <DrawerSheet drawer={useDrawerOverlay({componentId: instanceId})} titleKey={titleKey}>
    {children}
  </DrawerSheet>
);
