/*
 * Renders one of six kinds of hero content, chosen by `type`. Each kind reads only the props it
 * needs and ignores the others, so a caller must pass the ones that match its type. The image kind
 * has two touch behaviors, depending on whether the hero comes with a button.
 */
import type {ReactNode} from 'react';
import {Image, View} from 'react-native';

import {PressableOpacity} from '@/components/buttons/PressableOpacity';
import {HorizontalContestTile} from '@/components/contests/HorizontalContestTile';
import {ImageWrapper} from '@/components/images/ImageWrapper';
import {Text} from '@/components/Text';
import type {LobbyHero} from '@/services/records';
import {scaledWidth} from '@/theme';

import {styles} from './hero.styles';

/** Enlarges the touch area, because a looping `SwipeablePages` scales the button down. */
const buttonHitSlop = {top: 11, bottom: 11};

/**
 * A constant object instead of an enum: the type below has the same name and is the union of these
 * values, so callers can pass either `HeroComponentTypes.LOGO` or the string 'logo'.
 */
export const HeroComponentTypes = {
  TITLE: 'title',
  TITLE_SUBTITLE: 'subtitle',
  LOGO: 'logo',
  HERO: 'hero',
  IMAGE: 'image',
  CONTEST_TILE: 'contestTile',
} as const;
export type HeroComponentTypes = (typeof HeroComponentTypes)[keyof typeof HeroComponentTypes];

type Props = Partial<Pick<LobbyHero, 'image' | 'button' | 'contest'>> & {
  type: HeroComponentTypes;
  /** Title text, or the accessibility label of an image. */
  title?: string;
  subtitle?: string;
  /**
   * Rendered only for the `HERO` type.
   */
  children?: ReactNode;
  /**
   * Used by the image and contest tile types; the others are not pressable.
   */
  onPress?: () => void;
};

/** Content at the top of a screen, such as a title or a promotional image. */
export function HeroComponent({type, title, subtitle, children, image, button, contest, onPress}: Props) {
  switch (type) {
    case HeroComponentTypes.TITLE:
      return (
        <Text accessibilityRole="header" style={styles.largeTitle}>
          {title}
        </Text>
      );
    case HeroComponentTypes.TITLE_SUBTITLE:
      return (
        <>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
          <Text style={styles.subtitle}>{subtitle}</Text>
        </>
      );
    // The logo fills its parent in both directions, so the parent needs a height of its own.
    case HeroComponentTypes.LOGO:
      return (
        <View style={styles.logoArea}>
          <Image
            source={require('@/assets/zarnLoginMascotHero.png')}
            resizeMode="contain"
            style={styles.logo}
          />
        </View>
      );
    case HeroComponentTypes.HERO:
      return <View style={styles.customContent}>{children}</View>;
    case HeroComponentTypes.IMAGE: {
      // The key remounts the image when the path changes, so one hero's loading state does not
      // carry over to the next.
      const heroImage = (
        <ImageWrapper
          key={image?.path}
          {...image}
          width="100%"
          height="100%"
          resizeMode="cover"
          fallback={require('@/assets/lobbyHeroDefault.png')}
          replacesFailedPhotos
        />
      );
      // Without a button the whole image is the touch target.
      if (!button) {
        return (
          <PressableOpacity accessibilityLabel={title} onPress={onPress} style={styles.image}>
            {heroImage}
          </PressableOpacity>
        );
      }
      // These sizes go through the same scaling as the base image height of 203, which keeps the
      // area at the same place on the image. For example, a top of 120 and a height of 40 cover
      // units 120 to 160 of the 203.
      const buttonArea = {
        top: scaledWidth(button.marginTop),
        width: scaledWidth(button.width),
        height: scaledWidth(button.height),
      };
      // The pressable has no children and lies over the image as a touch area, so the title label
      // is all that a screen reader can announce for it. A press elsewhere on the image does
      // nothing.
      return (
        <View style={styles.image}>
          {heroImage}
          <PressableOpacity
            accessibilityLabel={title}
            hitSlop={buttonHitSlop}
            onPress={onPress}
            style={[styles.button, buttonArea]}
          />
        </View>
      );
    }
    case HeroComponentTypes.CONTEST_TILE:
      // The tile needs contest data and is left out without it. The contest's title stands in only
      // for a null or undefined subtitle; an empty one is kept.
      return (
        contest && (
          <View style={styles.image}>
            <HorizontalContestTile
              isHero
              image={image}
              subtitle={contest.subtitle ?? contest.title}
              type={contest.type}
              entriesCount={contest.entriesCount}
              prize={contest.prize}
              lockTime={contest.scheduled}
              contestId={contest._id}
              onPress={onPress}
            />
          </View>
        )
      );
  }
}
