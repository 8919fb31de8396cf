/** Font families. Some contain several weights: "RobotoCondensed-Regular" is bold with a `fontWeight` of 700. */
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

/** For fonts that have only two weights on Android. */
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
