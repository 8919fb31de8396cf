/*
 * Lines up images of players and users, and the bars shown to visitors, in variants that are hard
 * to reach in normal use. Shared sizes and team colors are kept in constants and spread into the
 * components, so variants differ only in the props written out beside them. Personas let one page
 * show what signed-in and signed-out people see.
 */
import {View} from 'react-native';

import {
  FTUEBottomBar,
  GamblingProblemFooter,
  HowToPlayBottomBar,
  ImageWrapper,
  LeagueFallback,
  PlayerImage,
  PlayerImageBar,
  ProfilePhoto,
  Text,
  UnAuthedOnboardingButtons,
  UserImageWithFallback,
} from '@/components';
import {ContentTypes} from '@/constants/remoteConfig';
import {COLORS, scaledWidth, Typography, wp} from '@/theme';

import {PersonaProvider} from '../PersonaProvider';
import {Example} from '../Example';

/**
 * Gives the SVG examples equal squares, so a missing image can be compared with a loaded one.
 */
const box = {width: scaledWidth(64), height: scaledWidth(64)};
const fallback = <LeagueFallback width={scaledWidth(40)} fill={COLORS.SECONDARY_TEXT} />;

/**
 * Covers the fallbacks as well as the normal case: the same SVG appears with and without `fill`,
 * and a missing one with and without `fallbackComponent`. The second avatar has a path but is
 * hidden by its status, unlike the third, which has no image at all.
 */
export const Images = () => (
  <>
    <Example
      name="SVG images: original colors, one color, missing with a fallback, missing without a fallback"
      isRow
    >
      <ImageWrapper type="svg" path="/leagues/nba.svg" {...box} />
      <ImageWrapper type="svg" path="/leagues/nba.svg" fill={COLORS.BRAND_PRIMARY} {...box} />
      <ImageWrapper type="svg" path="" fallbackComponent={fallback} {...box} />
      <ImageWrapper type="svg" path="" {...box} />
    </Example>
    <Example name="User images: visible, hidden, missing, large" isRow>
      <UserImageWithFallback image={{path: '/avatars/sam.png'}} />
      <UserImageWithFallback image={{path: '/avatars/sam.png', status: 'hidden'}} />
      <UserImageWithFallback />
      <UserImageWithFallback image={{path: '/avatars/kim.png'}} size={scaledWidth(120)} />
    </Example>
    <Example name="Profile photo: read-only and editable" isRow>
      <ProfilePhoto userImage={{path: '/avatars/sam.png'}} height={wp(20)} />
      <ProfilePhoto userImage={{path: '/avatars/sam.png'}} height={wp(20)} editable />
    </Example>
  </>
);

/**
 * Spread into the player images that should show team colors; the NFL tile goes without them.
 */
const team = {color: '#1D428A', secondaryColor: '#FFC72C', accentColor: '#FFFFFF'};
/**
 * The height follows from the ratio: a tile 108 units wide is 82 high, and a tile twice as wide is
 * 164 high.
 */
const tile = {width: scaledWidth(108), aspectRatio: 108 / 82};
/**
 * Leaves 32 scaled units of `wp(100)` free. The ratio makes a bar 85 units high at a width of 343.
 */
const bar = {width: wp(100) - scaledWidth(32), aspectRatio: 343 / 85};
/**
 * The ratio has to come after the spread to replace the one of `bar`. At a width of 343 it gives a
 * height of 64 instead of 85. `reduceHeight` is set along with it, so the component knows about
 * the lower shape.
 */
const lowBar = {...bar, aspectRatio: 343 / 64, reduceHeight: true};
/**
 * Deliberately long, to show how the tiles and bars cope with text that doesn't fit.
 */
const bottomText = {i18nKey: 'A very long text of the server'};

const photo = {path: '/avatars/sam.png', source: ContentTypes.USER_CONTENT};

/**
 * The tiles step through cases without a usable photo: the first passes no `image`, the second an
 * empty one with a tint for its fallback. College players add a jersey number. The normal bars
 * have children for name and game, whereas the low ones have none, and one of those replaces the
 * team color.
 */
export const Players = () => (
  <>
    <Example name="Player tiles: no photo, no path, college basketball, college football, in an entry" isRow>
      <PlayerImage {...tile} {...team} league="nba" abbreviation="GSW" bottomText={bottomText} />
      <PlayerImage {...tile} {...team} league="nba" image={{}} fallbackTintColor={team.secondaryColor} />
      <PlayerImage {...tile} {...team} league="ncaam" jerseyNumber="7" abbreviation="DUK" />
      <PlayerImage {...tile} {...team} league="ncaafb" jerseyNumber="12" abbreviation="UGA" />
      <PlayerImage {...tile} {...team} league="ncaaw" forEntryTile />
      <PlayerImage {...tile} league="nfl" disableOverlay />
    </Example>
    <Example name="Player bars: normal and low">
      {(['nba', 'ncaam', 'ncaafb'] as const).map(league => (
        <PlayerImageBar key={league} {...bar} {...team} league={league} jerseyNumber="23" abbreviation="GSW">
          <Text style={[Typography.TITLE_FONT, {color: COLORS.WHITE}]}>Jordan Example</Text>
          <Text style={[Typography.BODY, {color: COLORS.WHITE}]}>GSW @ BOS 7:30 PM</Text>
        </PlayerImageBar>
      ))}
      <PlayerImageBar {...lowBar} {...team} league="nba" image={photo} bottomText={bottomText} />
      <PlayerImageBar {...lowBar} {...team} league="ncaaw" colorOverride={COLORS.BASE_BORDER} />
    </Example>
  </>
);

/**
 * Leaves the bars on the page when they are pressed, as there is no modal to dismiss.
 */
const close = () => {};

/**
 * Repeats the same buttons for both personas. `UnAuthedOnboardingButtons` gets a child text so
 * that it's visible when the component shows its children instead of its buttons. The two
 * `HowToPlayBottomBar` examples differ only in `showRules`.
 */
export const Visitors = () => (
  <>
    {(['visitor', 'player'] as const).map(persona => (
      <PersonaProvider key={persona} persona={persona}>
        <Example name={`Sign-up and tutorial buttons for a ${persona}`} isWide>
          <UnAuthedOnboardingButtons>
            <Text style={Typography.BODY}>Signed in</Text>
          </UnAuthedOnboardingButtons>
          <View style={{gap: scaledWidth(8)}}>
            <HowToPlayBottomBar dismissModal={close} rulesUrl="/" />
            <HowToPlayBottomBar dismissModal={close} rulesUrl="/" showRules />
            <FTUEBottomBar dismissModal={close} />
          </View>
        </Example>
      </PersonaProvider>
    ))}
    <Example name="Notices of the law" isWide>
      <GamblingProblemFooter />
    </Example>
  </>
);
