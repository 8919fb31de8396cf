/** Font file URLs by weight. In browsers, `require` returns the URL of a file. */
type FontUrls = {[weight: number]: string};

/**
 * The one table with a medium weight. `RobotoCondensed-Regular` gets all three files, so its text
 * can use 500 without a separate family name.
 */
const robotoCondensed: FontUrls = {
  400: require('@expo-google-fonts/roboto-condensed/400Regular/RobotoCondensed_400Regular.ttf'),
  500: require('@expo-google-fonts/roboto-condensed/500Medium/RobotoCondensed_500Medium.ttf'),
  700: require('@expo-google-fonts/roboto-condensed/700Bold/RobotoCondensed_700Bold.ttf'),
};
/**
 * Shared by the Roboto and SFPro families, so replacing the bold file changes four entries of
 * `fontFamilies`.
 */
const roboto: FontUrls = {
  400: require('@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf'),
  700: require('@expo-google-fonts/roboto/700Bold/Roboto_700Bold.ttf'),
};
/**
 * Also serves both SFMono families.
 */
const robotoMono: FontUrls = {
  400: require('@expo-google-fonts/roboto-mono/400Regular/RobotoMono_400Regular.ttf'),
  700: require('@expo-google-fonts/roboto-mono/700Bold/RobotoMono_700Bold.ttf'),
};
/**
 * Holds just the bold file, so `Inconsolata-Bold` uses the table directly, without `getBoldOnly`.
 */
const inconsolata: FontUrls = {
  700: require('@expo-google-fonts/inconsolata/700Bold/Inconsolata_700Bold.ttf'),
};

const teko: FontUrls = {
  700: require('@expo-google-fonts/teko/700Bold/Teko_700Bold.ttf'),
};

/**
 * Leaves a `-Bold` family with a single face, which browsers then use whatever weight the text
 * asks for. `roboto`, for example, shrinks from 400 and 700 to 700. The table must have a 700
 * entry, because `!` isn't checked at runtime.
 */
const getBoldOnly = (urls: FontUrls): FontUrls => ({700: urls[700]!});

/** Fonts for the browser build. Free fonts replace the SF fonts, whose license forbids distribution. */
export const fontFamilies: {[family: string]: FontUrls} = {
  'RobotoCondensed-Regular': robotoCondensed,
  'RobotoCondensed-Bold': getBoldOnly(robotoCondensed),
  'Roboto-Regular': roboto,
  'Roboto-Bold': getBoldOnly(roboto),
  'RobotoMono-Regular': robotoMono,
  'RobotoMono-Bold': getBoldOnly(robotoMono),
  'SFPro-Regular': roboto,
  'SFPro-Bold': getBoldOnly(roboto),
  'SFMono-Regular': robotoMono,
  'SFMono-Bold': getBoldOnly(robotoMono),
  'Inconsolata-Bold': inconsolata,
  'Teko-Bold': teko,
};
