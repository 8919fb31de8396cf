import {useEffect} from 'react';

import {FTUEBottomBar, Text} from '@/components';
import {t} from '@/i18n';
import {useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {useAppDispatch, useIsSignedIn} from '@/store';
import {setShownSquadFtue} from '@/store/settings';

import {styles} from './guides.styles';
import {SquadGuide} from './SquadGuide';

/** Tutorial for new players. Signed-out users see it on every visit. */
export function SquadFTUE({componentId}: ScreenProps) {
  const dispatch = useAppDispatch();
  const isSignedIn = useIsSignedIn();
  const {dismissModal} = useNavigation(componentId);
  useEffect(() => {
    if (isSignedIn) dispatch(setShownSquadFtue());
  }, [isSignedIn, dispatch]);
  return (
    <SquadGuide
      componentId={componentId}
      translationPrefix="squad.ftue"
      footer={
        <>
          <Text style={styles.step}>{t('squad.ftue.subtitle')}</Text>
          <Text style={styles.title}>{t('squad.ftue.title')}</Text>
        </>
      }
    >
      <FTUEBottomBar dismissModal={() => void dismissModal()} />
    </SquadGuide>
  );
}
