import type {ComponentType} from 'react';
import {View} from 'react-native';

import {Text} from '@/components/Text';
import * as icons from '@/icons';
import {MinimalLogo} from '@/icons/logos/MinimalLogo';
import {TesselLogo, TesselStacked} from '@/icons/logos/TesselMarks';
import {ZarnDazuzarLogoSVG} from '@/icons/logos/ZarnMarks';
import {NotificationAlert} from '@/icons/NotificationAlert';
import * as illustrations from '@/illustrations';
import {BackgroundSvg, BackgroundSvgFill, BackgroundSvgPaths} from '@/illustrations';
import {COLORS} from '@/theme/colors';
import {scaledWidth} from '@/utils/scaling';

import {styles} from '../gallery.styles';
import {Specimen} from '../Specimen';

type Picture = ComponentType<Record<string, unknown>>;

/** Logos are drawn in white unless told otherwise, for the dark bars that they stand on. */
const logos = {MinimalLogo, TesselLogo, TesselStacked, ZarnDazuzarLogoSVG};
const notInRows = ['JCBString', 'ZarnLogo', 'BackgroundSvg', 'Background_Routes', ...Object.keys(logos)];

const isPicture = (entry: [string, unknown]): entry is [string, Picture] =>
  typeof entry[1] === 'function' && !notInRows.includes(entry[0]);

const sample = {
  title: 'A',
  answer: 'B',
  points: '1',
  label: '1',
  jerseyNumber: '7',
  color: COLORS.PRIMARY_TEXT,
  fill: COLORS.PRIMARY_TEXT,
  fillColor: COLORS.BRAND_PRIMARY,
  accentColor: COLORS.BRAND_SECONDARY,
  primaryColor: COLORS.BRAND_SECONDARY,
};

const Rows = ({catalogue, width}: {catalogue: object; width: number}) => (
  <Specimen name={`${width} wide`} isRow>
    {Object.entries(catalogue)
      .filter(isPicture)
      .map(([name, Picture]) => (
        <View key={name} style={styles.picture}>
          <Picture {...sample} width={scaledWidth(width)} height={scaledWidth(width)} />
          <Text style={styles.pictureName}>{name}</Text>
        </View>
      ))}
  </Specimen>
);

const isIllustration = (name: string) => Object.hasOwn(illustrations, name);
const ownIcons = Object.fromEntries(
  Object.entries({...icons, NotificationAlert}).filter(([name]) => !isIllustration(name)),
);

export const Icons = () => (
  <>
    <Rows catalogue={ownIcons} width={24} />
    <Rows catalogue={ownIcons} width={64} />
    <Specimen name="Logos" isWide>
      <View style={[styles.dark, styles.inset]}>
        {Object.entries(logos).map(([name, Logo]) => (
          <Logo key={name} width={scaledWidth(160)} />
        ))}
        <icons.ZarnLogo />
      </View>
    </Specimen>
  </>
);

export const Illustrations = () => <Rows catalogue={illustrations} width={72} />;

export const Backgrounds = () =>
  Object.values(BackgroundSvgPaths).map((background, index) => (
    <Specimen key={background} name={background} isWide>
      <View style={styles.screenSample}>
        <BackgroundSvg
          background={background}
          fill={index % 2 ? BackgroundSvgFill.GREY : BackgroundSvgFill.DARK}
        />
      </View>
    </Specimen>
  ));
