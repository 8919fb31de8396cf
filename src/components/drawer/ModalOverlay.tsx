import type {ReactNode} from 'react';

import {useDrawerOverlay} from '@/components/useDrawerOverlay';
import type {TranslationKey} from '@/i18n';
import type {ScreenProps} from '@/platform/navigation/types';

import {DrawerSheet} from './DrawerSheet';

/** A drawer for whatever its caller puts in, with the background that the caller gives it. */
export const ModalOverlay = ({
  instanceId,
  titleKey,
  children,
}: ScreenProps & {titleKey: TranslationKey; children?: ReactNode}) => (
  <DrawerSheet drawer={useDrawerOverlay({componentId: instanceId})} titleKey={titleKey}>
    {children}
  </DrawerSheet>
);
