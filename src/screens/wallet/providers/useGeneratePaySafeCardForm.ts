/*
 * Generates the card form's page from the caller's token and environment, two configurable URLs
 * and a set of icons. The icons are converted to markup once per mounted component, while the URLs
 * are read on each call, so a changed URL reaches the next page without a render.
 */
import {useCallback, useState} from 'react';

import {AmexIcon, DiscoverIcon, InfoIcon, MasterCardIcon, VisaIcon, WarningIcon} from '@/components';
import {useConfigService} from '@/services';
import {COLORS, scaledWidth} from '@/theme';

import {createCardEntryPage, type CardEntryIcons} from './cardEntryPage';
import {styles} from './cardEntryPage.styles';
import {svgToWeb} from './svgToWeb';

/** The remote configuration can override these URLs. */
const CARD_FIELDS_SCRIPT = 'https://hosted.paysafe.com/js/v1/latest/paysafe.min.js';
const FONT_STYLESHEET = 'https://fonts.googleapis.com/css2?family=Roboto+Condensed:wght@400;700&display=swap';

/**
 * Calls the icons as plain functions, because `svgToWeb` reads the props of the root element that
 * they return. `<InfoIcon />` would only carry the width and color. The icons must not use hooks,
 * because this runs inside a state initializer.
 */
function renderIcons(): CardEntryIcons {
  const brandSize = {width: scaledWidth(32)};
  return {
    info: svgToWeb(InfoIcon({width: scaledWidth(22), color: styles.infoIcon.color})),
    warning: svgToWeb(WarningIcon({width: scaledWidth(16), color: COLORS.ERROR_ON_DARK})),
    brands: {
      AmericanExpress: svgToWeb(AmexIcon(brandSize)),
      Discover: svgToWeb(DiscoverIcon(brandSize)),
      MasterCard: svgToWeb(MasterCardIcon(brandSize)),
      Visa: svgToWeb(VisaIcon(brandSize)),
    },
  };
}

/** Returns a function that generates the HTML of the card form. */
export function useGeneratePaySafeCardForm() {
  const configService = useConfigService();
  // Passes the function without calling it, so React runs it on the first render only.
  const [icons] = useState(renderIcons);
  // The returned function stays the same until the config service changes, so callers can list it
  // as a dependency.
  return useCallback(
    ({paySafeToken, paySafeEnv}: {paySafeToken: string; paySafeEnv: string}) =>
      createCardEntryPage({
        key: paySafeToken,
        environment: paySafeEnv,
        script: configService.getValue('defaults.urls.cardFields', CARD_FIELDS_SCRIPT),
        fonts: configService.getValue('defaults.urls.webFonts', FONT_STYLESHEET),
        icons,
      }),
    [configService, icons],
  );
}
