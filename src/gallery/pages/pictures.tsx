/*
 * Renders the gallery's icons, logos, illustrations and backgrounds as static examples. The tables
 * decide where a picture appears: a member of `@/icons` that is neither a large illustration nor
 * excluded becomes a small icon, so a new export shows up without a change here. The tables are
 * built once, when the module loads, and the components below map over them, passing sizes through
 * `scaledWidth`.
 */
import type {ComponentType} from 'react';
import {View} from 'react-native';

import {BackgroundSvg, BackgroundSvgFill, BackgroundSvgPaths, Text} from '@/components';
import {RewardTypes} from '@/constants/schema';
import * as icons from '@/icons';
import {History} from '@/icons/arrows';
import {MinimalLogo} from '@/icons/logos/MinimalLogo';
import {TesselLogo, TesselStacked} from '@/icons/logos/TesselMarks';
import {ZarnDazuzarLogoSVG} from '@/icons/logos/ZarnMarks';
import {NotificationAlert} from '@/icons/NotificationAlert';
import {UpdateIcon} from '@/icons/ReloadIcon';
import {Background_Routes} from '@/illustrations';
import {COLORS, scaledWidth} from '@/theme';

import {styles} from '../gallery.styles';
import {Example} from '../Example';

/**
 * The props are loose because the small icons share one set of sample props, whatever props each
 * one declares.
 */
type IconComponent = ComponentType<Record<string, unknown>>;

/** White logos, which need a dark background. */
const logos = {MinimalLogo, TesselLogo, TesselStacked, ZarnDazuzarLogoSVG};

/**
 * The keys matter as well as the values: `smallIcons` skips exports with these names. A key that
 * differs from the export's name would leave the picture among the small icons too.
 */
const largeIllustrations = {
  AllowLocationSvg: icons.AllowLocationSvg,
  DeniedLocationSvg: icons.DeniedLocationSvg,
  NeedLocationSvg: icons.NeedLocationSvg,
  SupportIcon: icons.SupportIcon,
  NoQuestionsIcon: icons.NoQuestionsIcon,
  NotFoundIcon: icons.NotFoundIcon,
  ReloadIcon: icons.ReloadIcon,
  UpdateIcon,
  ComingSoon: icons.ComingSoon,
  NotificationAlert,
  NotificationBell: icons.NotificationBell,
  BlueHelp: icons.BlueHelp,
};

/**
 * Kept apart because these are sized by height instead of width. Their names also feed
 * `excludedIcons`.
 */
const bankIcons = {
  BankOfAmericaIcon: icons.BankOfAmericaIcon,
  ChaseIcon: icons.ChaseIcon,
  WellsFargoIcon: icons.WellsFargoIcon,
};

/** Icons that have their own example, or need props other than `sampleProps`. */
const excludedIcons = [
  ...Object.keys(bankIcons),
  'AlternateZarnLogoAndName',
  'JCBString',
  'MultiSportAnswer',
  'MultiSportSummaryChoice',
  'PlayerBackground',
  'ZarnLogo',
];
/**
 * The type guard compares names and doesn't inspect the value, so an export that isn't a component
 * has to be listed in `excludedIcons`, or React would try to render it. For example, `SupportIcon`
 * is dropped as a large illustration and `ChaseIcon` as an excluded icon, while `History` is added
 * under a readable label.
 */
const smallIcons = Object.entries<unknown>({...icons, 'History of contests': History}).filter(
  (entry): entry is [string, IconComponent] =>
    !Object.hasOwn(largeIllustrations, entry[0]) && !excludedIcons.includes(entry[0]),
);

/**
 * Repeats the color under several prop names, because the icons don't agree on one.
 */
const sampleProps = {
  jerseyNumber: '7',
  color: COLORS.PRIMARY_TEXT,
  fill: COLORS.PRIMARY_TEXT,
  fillColor: COLORS.BRAND_PRIMARY,
  accentColor: COLORS.BRAND_SECONDARY,
  primaryColor: COLORS.BRAND_SECONDARY,
};

/**
 * The label states the unscaled width, while the icon gets the scaled one. `width` follows the
 * spread, so it would win over a width in `sampleProps`.
 */
const SmallIcons = ({width}: {width: number}) => (
  <Example name={`Width of ${width}`} isRow>
    {smallIcons.map(([name, Icon]) => (
      <View key={name} style={styles.icon}>
        <Icon {...sampleProps} width={scaledWidth(width)} />
        <Text style={styles.iconName}>{name}</Text>
      </View>
    ))}
  </Example>
);

/**
 * The rewards get no color prop, so that their defaults show. `ZarnLogo` and
 * `AlternateZarnLogoAndName` are written out here because `excludedIcons` keeps them out of the
 * small icons.
 */
export const Icons = () => (
  <>
    <SmallIcons width={24} />
    <SmallIcons width={64} />
    <Example name="Rewards in their default color" isRow>
      {Object.values(RewardTypes).map(type => (
        <icons.RewardIcon key={type} type={type} width={scaledWidth(24)} />
      ))}
    </Example>
    <Example name="Banks with the same height" isRow>
      {Object.entries(bankIcons).map(([name, Bank]) => (
        <Bank key={name} height={scaledWidth(20)} />
      ))}
    </Example>
    <Example name="Logos" isWide>
      <View style={[styles.dark, styles.inset]}>
        {Object.entries(logos).map(([name, Logo]) => (
          <Logo key={name} width={scaledWidth(160)} />
        ))}
        <icons.ZarnLogo />
      </View>
    </Example>
    <Example name="Logo and name">
      <icons.AlternateZarnLogoAndName width={scaledWidth(64)} />
    </Example>
  </>
);

/**
 * The multi-sport components need texts, so they are written out instead of mapped. The canceled
 * answer is the one with an empty `answer` and `points`.
 */
export const Illustrations = () => (
  <>
    <Example name="Illustrations with half the width of the screen" isRow>
      {Object.entries(largeIllustrations).map(([name, Illustration]) => (
        <Illustration key={name} width={scaledWidth(164)} />
      ))}
    </Example>
    <Example name="Multi-sport answers: correct, canceled with a long text, in a list">
      <icons.MultiSportAnswer
        width={scaledWidth(312)}
        title="Jordan Example"
        answer="Over 23.5"
        points="+10"
      />
      <icons.MultiSportAnswer
        width={scaledWidth(312)}
        title="Neither of them scores before half-time"
        answer=""
        points=""
      />
      <icons.MultiSportSummaryChoice width={scaledWidth(340)} label="1" />
      <icons.MultiSportSummaryChoice width={scaledWidth(340)} label="12" borderBottomRadius={0} />
    </Example>
  </>
);

/**
 * The fill alternates by position: index 0 is dark, 1 is grey, 2 is dark again. The path doubles
 * as React key and label, so the values have to be unique.
 */
export const Backgrounds = () => (
  <>
    {Object.values(BackgroundSvgPaths).map((background, index) => (
      <Example key={background} name={background} isWide>
        <View style={styles.backdrop}>
          <BackgroundSvg
            background={background}
            fill={index % 2 ? BackgroundSvgFill.GREY : BackgroundSvgFill.DARK}
          />
        </View>
      </Example>
    ))}
    <Example name="Pattern on a contest's background color" isWide>
      <View style={[styles.backdrop, {backgroundColor: COLORS.BRAND_PRIMARY}]}>
        <Background_Routes />
      </View>
    </Example>
  </>
);
