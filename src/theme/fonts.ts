/**
 * Each name is a family of its own to the platforms, with every weight the text styles ask for behind it (see
 * platform/fonts): a face and a weight may be named together, and the weight decides.
 */
export const FONTS = {
  ROBOTO_CONDENSED_REGULAR: 'RobotoCondensed-Regular',
  ROBOTO_CONDENSED_BOLD: 'RobotoCondensed-Bold',
  ROBOTO: 'Roboto-Regular',
  ROBOTO_BOLD: 'Roboto-Bold',
  ROBOTO_MONO: 'RobotoMono-Regular',
  ROBOTO_MONO_BOLD: 'RobotoMono-Bold',
  SF_PRO: 'SFPro-Regular',
  SF_PRO_BOLD: 'SFPro-Bold',
  SF_MONO: 'SFMono-Regular',
  SF_MONO_BOLD: 'SFMono-Bold',
  INCONSOLATA_BOLD: 'Inconsolata-Bold',
} as const;

export const FONT_WEIGHTS = {
  EXTRA_LIGHT: '200',
  LIGHT: '300',
  REGULAR: '400',
  MEDIUM: '500',
  SEMI_BOLD: '600',
  BOLD: '700',
  EXTRA_BOLD: '800',
  BLACK: '900',
} as const;

/** For text whose face comes in two weights only on Android. */
export const FONT_WEIGHTS_ANDROID = {
  EXTRA_LIGHT: '400',
  LIGHT: '400',
  REGULAR: '400',
  MEDIUM: '700',
  SEMI_BOLD: '700',
  BOLD: '700',
  EXTRA_BOLD: '700',
  BLACK: '700',
} as const;
