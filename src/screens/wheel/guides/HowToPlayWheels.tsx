/*
 * Fills the shared `WheelGuide` page with the contest's highest multiplier, its payout table and a
 * demo wheel. `useWheelsData` reads these from the store by `contestId`, while the headings, the
 * ties caption and the picture don't depend on them. The bottom bar closes the modal and gets the
 * address of the rules from the configuration service.
 */
import {HowToPlayBottomBar, Text, TextWrapper} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import type {ContestRenderTypes} from '@/constants/schema';
import {t} from '@/i18n';
import {useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {useConfigService} from '@/services';
import {isDefined} from '@/utils';

import {styles} from './guide.styles';
import {Table} from './Table';
import {DemoWheel, WheelGuideImage, MaxMultiplierTitle, WheelGuide, useWheelsData} from './WheelGuide';

type Props = ScreenProps & {contestId: string; showRules?: boolean; contestRenderType?: ContestRenderTypes};

/** Explains the wheel game and the probability of each payout. */
export function HowToPlayWheels({componentId, contestId, showRules}: Props) {
  const configService = useConfigService();
  const {dismissModal} = useNavigation(componentId);
  // All three are undefined while the contest isn't loaded. The parts that need them are then left
  // out and appear on a later render, so each use below needs its own guard.
  const {maxMultiplier, payoutTable, layout} = useWheelsData(contestId);
  return (
    <WheelGuide
      componentId={componentId}
      pageStyle="surface"
      bottomBar={
        <HowToPlayBottomBar
          dismissModal={() => void dismissModal()}
          rulesUrl={configService.getUrl(ContentTypes.HOW_TO_PLAY_WHEELS) ?? ''}
          showRules={showRules}
        />
      }
    >
      {isDefined(maxMultiplier) && <MaxMultiplierTitle maxMultiplier={maxMultiplier} style={styles.title} />}
      <Text style={styles.blockTitle}>{t('wheels.howToPlay.probabilitiesTitle')}</Text>
      {payoutTable && <Table {...payoutTable} />}
      <Text style={styles.caption}>{t('wheels.howToPlay.tiesCaption')}</Text>
      <WheelGuideImage />
      {isDefined(maxMultiplier) && (
        <TextWrapper
          i18nKey="wheels.howToPlay.pickSelectionDynamic"
          additionalOptions={{maxMultiplier}}
          style={styles.blockTitle}
          alternateStyle={styles.secondaryText}
        />
      )}
      {layout && <DemoWheel layout={layout} />}
    </WheelGuide>
  );
}
