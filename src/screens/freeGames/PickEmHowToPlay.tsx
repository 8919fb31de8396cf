import {View} from 'react-native';

import {HowToPlayBottomBar, ImageWrapper, ModalHeader, ScrollView, Text} from '@/components';
import {AppThemes} from '@/constants/presentation';
import type {ContentTypes} from '@/constants/remoteConfig';
import {PrizeTypes, type ContestRenderTypes} from '@/constants/schema';
import {t} from '@/i18n';
import {Background_Routes} from '@/illustrations/backgrounds/BackgroundRoutes';
import {useNavigation} from '@/navigation';
import type {ScreenProps} from '@/platform/navigation/types';
import {useConfigService} from '@/services';
import {selectContest, useReduxSelector} from '@/store';
import {COLORS} from '@/theme';

import {styles} from './howToPlay.styles';

type Props = ScreenProps & {
  contestId: string;
  howToPlayContent: ContentTypes;
  contestType: ContestRenderTypes;
};

/** Shows how to play a free game. Images and prizes appear once the game's screen has loaded the contest. */
export function PickEmHowToPlay({componentId, contestId, howToPlayContent, contestType}: Props) {
  const contest = useReduxSelector(selectContest({contestId, contestRenderType: contestType}));
  const configService = useConfigService();
  const {dismissModal} = useNavigation();

  const {title, howToPlay, prize} = contest && 'questions' in contest ? contest : {};
  const {contestLogo, exampleImage, backgroundColor = COLORS.BRAND_PRIMARY} = howToPlay ?? {};
  const hasPrize = (type: PrizeTypes) => prize?.some(contestPrize => contestPrize.type === type);
  const promptKey = contestType === 'multiSport' ? 'multiSport.howToPlayPrompt' : 'gameScore.howToPlayPrompt';
  return (
    <View style={styles.page}>
      <View style={[styles.content, {backgroundColor}]}>
        <View style={styles.routes}>
          <Background_Routes />
        </View>
        <ModalHeader
          componentId={componentId}
          title={{i18nKey: 'freeToPlay.howToPlay.title'}}
          fontColor={COLORS.WHITE}
          barStyle={AppThemes.LIGHT}
          style={styles.header}
        />
        <ScrollView contentContainerStyle={styles.body}>
          <ImageWrapper key={contestLogo?.path} {...contestLogo} {...styles.logo} alt={title} fallback />
          <View style={styles.card}>
            <Text style={styles.prompt}>
              {t(promptKey)}
              <Text style={[styles.prompt, styles.win]}>{t('freeToPlay.howToPlay.win')}</Text>
            </Text>
            <ImageWrapper key={exampleImage?.path} {...exampleImage} {...styles.example} fallback />
            {hasPrize(PrizeTypes.jackpot) && (
              <Text style={styles.prize}>{t('freeToPlay.howToPlay.jackpot')}</Text>
            )}
            {hasPrize(PrizeTypes.tournament) && (
              <Text style={styles.prize}>{t('freeToPlay.howToPlay.tournament')}</Text>
            )}
          </View>
        </ScrollView>
      </View>
      <HowToPlayBottomBar
        showRules
        rulesUrl={configService.getUrl(howToPlayContent) ?? ''}
        dismissModal={() => void dismissModal()}
      />
    </View>
  );
}
