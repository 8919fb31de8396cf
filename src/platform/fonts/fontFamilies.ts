/** In a browser a required file is its address. */
type Files = {[weight: number]: string};

const robotoCondensed: Files = {
  400: require('@expo-google-fonts/roboto-condensed/400Regular/RobotoCondensed_400Regular.ttf'),
  500: require('@expo-google-fonts/roboto-condensed/500Medium/RobotoCondensed_500Medium.ttf'),
  700: require('@expo-google-fonts/roboto-condensed/700Bold/RobotoCondensed_700Bold.ttf'),
};
const roboto: Files = {
  400: require('@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf'),
  700: require('@expo-google-fonts/roboto/700Bold/Roboto_700Bold.ttf'),
};
const robotoMono: Files = {
  400: require('@expo-google-fonts/roboto-mono/400Regular/RobotoMono_400Regular.ttf'),
  700: require('@expo-google-fonts/roboto-mono/700Bold/RobotoMono_700Bold.ttf'),
};
const inconsolata: Files = {
  700: require('@expo-google-fonts/inconsolata/700Bold/Inconsolata_700Bold.ttf'),
};

const teko: Files = {
  700: require('@expo-google-fonts/teko/700Bold/Teko_700Bold.ttf'),
};

const boldOf = (files: Files): Files => ({700: files[700]!});

/** What the browser shows for each face. The SF faces may not be shipped; free ones stand in for them. */
export const fontFamilies: {[family: string]: Files} = {
  'RobotoCondensed-Regular': robotoCondensed,
  'RobotoCondensed-Bold': boldOf(robotoCondensed),
  'Roboto-Regular': roboto,
  'Roboto-Bold': boldOf(roboto),
  'RobotoMono-Regular': robotoMono,
  'RobotoMono-Bold': boldOf(robotoMono),
  'SFPro-Regular': roboto,
  'SFPro-Bold': boldOf(roboto),
  'SFMono-Regular': robotoMono,
  'SFMono-Bold': boldOf(robotoMono),
  'Inconsolata-Bold': inconsolata,
  'Teko-Bold': teko,
};
