import {useCallback, useState} from 'react';

import {AmexIcon, DiscoverIcon, InfoIcon, MasterCardIcon, VisaIcon, WarningIcon} from '@/components';
import {useConfigService} from '@/services';
import {COLORS, scaledWidth} from '@/theme';

import {createCardEntryPage, type CardEntryIcons} from './cardEntryPage';
import {styles} from './cardEntryPage.styles';
import {svgToWeb} from './svgToWeb';

/** Where the page's own parts come from, unless the configuration knows better. */
const CARD_FIELDS = 'https://hosted.paysafe.com/js/v1/latest/paysafe.min.js';
const FONTS = 'https://fonts.googleapis.com/css2?family=Roboto+Condensed:wght@400;700&display=swap';

function renderIcons(): CardEntryIcons {
  const brand = {width: scaledWidth(32)};
  return {
    info: svgToWeb(InfoIcon({width: scaledWidth(22), color: styles.infoIcon.color})),
    warning: svgToWeb(WarningIcon({width: scaledWidth(16), color: COLORS.ERROR_ON_DARK})),
    brands: {
      AmericanExpress: svgToWeb(AmexIcon(brand)),
      Discover: svgToWeb(DiscoverIcon(brand)),
      MasterCard: svgToWeb(MasterCardIcon(brand)),
      Visa: svgToWeb(VisaIcon(brand)),
    },
  };
}

/** Makes the page on which a new card is typed in, for one merchant of the payment provider. */
export function useGeneratePaySafeCardForm() {
  const configService = useConfigService();
  const [icons] = useState(renderIcons);
  return useCallback(
    ({paySafeToken, paySafeEnv}: {paySafeToken: string; paySafeEnv: string}) =>
      createCardEntryPage({
        key: paySafeToken,
        environment: paySafeEnv,
        script: configService.getValue('defaults.urls.cardFields', CARD_FIELDS),
        fonts: configService.getValue('defaults.urls.webFonts', FONTS),
        icons,
      }),
    [configService, icons],
  );
}
