/*
 * Renders a one-page tutorial for the wheel game as a modal: maximum multiplier, image, demo wheel
 * and payout table, stacked in a shared guide frame whose bottom bar dismisses it. One hook, keyed
 * by the contest, supplies the figures, and the table is left out while there is no payout data.
 */
import {useEffect} from 'react';

import {FTUEBottomBar, Text} from '@/components';
import {t} from '@/i18n';
import {useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {useAppDispatch} from '@/store';
import {setShownWheelsFtue} from '@/store/settings';

import {styles} from './guide.styles';
import {Table} from './Table';
import {DemoWheel, WheelGuideImage, MaxMultiplierTitle, WheelGuide, useWheelsData} from './WheelGuide';

/** Tutorial for players who open the wheel game for the first time on this device. */
export function WheelsFTUEModal({componentId, contestId}: ScreenProps & {contestId: string}) {
  const dispatch = useAppDispatch();
  // Runs on mount, so the tutorial counts as shown once it opens, not when it's dismissed. `void`
  // discards the dispatch result because an effect may return only a cleanup function.
  useEffect(() => void dispatch(setShownWheelsFtue()), [dispatch]);
  const {dismissModal} = useNavigation(componentId);
  const {maxMultiplier, payoutTable, layout} = useWheelsData(contestId);
  return (
    <WheelGuide
      componentId={componentId}
      pageStyle="background"
      bottomBar={<FTUEBottomBar dismissModal={() => void dismissModal()} />}
    >
      <MaxMultiplierTitle maxMultiplier={maxMultiplier} style={styles.blockTitle} />
      <WheelGuideImage />
      <Text style={styles.blockTitle}>{t('wheels.ftue.pickSelection')}</Text>
      <DemoWheel layout={layout} />
      <Text style={styles.title}>{t('wheels.ftue.probabilitiesTitle')}</Text>
      {payoutTable && <Table {...payoutTable} />}
      <Text style={styles.caption}>{t('wheels.ftue.tiesCaption')}</Text>
    </WheelGuide>
  );
}
