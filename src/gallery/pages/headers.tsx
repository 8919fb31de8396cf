/*
 * Shows top bars, modal headers, level bars and moving components in their main variants. The
 * headers receive the `componentId` of the gallery screen, so their navigation acts on that
 * screen. Level and confetti examples keep local state that their buttons change, whereas the
 * remaining examples are driven by fixed props. Nothing is shared between the three exported pages
 * except styles and imports.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {Easing, useSharedValue, withTiming} from 'react-native-reanimated';

import {
  Carousel,
  CloseModalButton,
  Confetti,
  CountdownTimer,
  InfoIcon,
  LevelsProgressBar,
  LoadingSpinner,
  ModalHeader,
  NoEntries,
  PrimaryButton,
  ReloadPicks,
  Text,
  Tooltip,
} from '@/components';
import {PressableIconButton} from '@/components/buttons/PressableIconButton';
import {NavigationHeader} from '@/components/navigationHeader/NavigationHeader';
import {WheelsTitleBar} from '@/components/navigationHeader/WheelsTitleBar';
import {TopBarText} from '@/components/TopBarText';
import type {ScreenProps} from '@/platform/navigation/types';
import {COLORS, scaledWidth, Typography} from '@/theme';
import {sleep} from '@/utils';

import {styles} from '../gallery.styles';
import {PersonaProvider} from '../PersonaProvider';
import {Example} from '../Example';

const info = {
  accessibilityLabel: 'Information',
  icon: <InfoIcon width={scaledWidth(20)} color={COLORS.PRIMARY_TEXT} />,
  // Does nothing, because the example only has to show the button beside the title.
  onPress: () => {},
};

/**
 * Each persona gets a provider of its own around the same `NavigationHeader`, so the three
 * variants can be compared on one page without signing in or out. The last modal header has
 * neither title nor logo, and the second `TopBarText` is there to show how a long title is
 * handled.
 */
export const Headers = ({componentId}: Pick<ScreenProps, 'componentId'>) => (
  <>
    {(['visitor', 'player', 'newcomer'] as const).map(persona => (
      <PersonaProvider key={persona} persona={persona}>
        <Example name={`Top bar of a tab for a ${persona}`} isWide>
          <NavigationHeader componentId={componentId} />
        </Example>
      </PersonaProvider>
    ))}
    <Example name="Top bar of the wheel game" isWide>
      <View style={styles.dark}>
        <WheelsTitleBar parentComponentId={componentId} contestId="wheel" />
      </View>
    </Example>
    <Example name="Modal headers" isWide>
      <ModalHeader componentId={componentId} title={{i18nKey: 'A title'}} rightButton={info} />
      <ModalHeader componentId={componentId} showLogo title={{i18nKey: 'A title below the logo'}} />
      <ModalHeader componentId={componentId} />
    </Example>
    <Example name="Items of top bars" isWide>
      <View style={[styles.dark, styles.row]}>
        <CloseModalButton modalComponentId={componentId} />
        {(['comment', 'info', 'settings'] as const).map(name => (
          <PressableIconButton key={name} iconName={name} screen="@helpCenter/contactSupport" />
        ))}
      </View>
      <View style={styles.dark}>
        <TopBarText overrideText="Profile" />
        <TopBarText overrideText="A title that is longer than most titles are" />
      </View>
    </Example>
  </>
);

/**
 * Plays through level-ups. Both bars read the same state, so one press moves the global bar and
 * the game's bar together and their looks can be compared at equal values.
 */
export function Levels() {
  // Level and progress share one state object, so a level-up changes both in a single render and
  // the bar never shows the new level with the old progress.
  const [{level, progress}, setLevel] = useState({level: 9, progress: 0.3});
  const increaseProgress = () => {
    // Checking before adding keeps progress from passing 1. From 0.3 the presses give 0.6 and
    // about 0.9, then level 10 at 0.1. From there they give 0.4, 0.7 and 1, because 0.7 itself
    // isn't above the limit, and then level 11 at 0.1.
    if (progress > 0.7) setLevel({level: level + 1, progress: 0.1});
    else setLevel({level, progress: progress + 0.3});
  };
  return (
    <>
      <Example name="Global level with boosted XP, and the level of a game">
        <View style={[styles.dark, styles.levelBar]}>
          <LevelsProgressBar isGlobal showLevel boostedXP level={level} progress={progress} />
        </View>
        <View style={styles.levelBar}>
          <LevelsProgressBar level={level} progress={progress} />
        </View>
        <PrimaryButton text="PLAY" onPress={increaseProgress} />
      </Example>
    </>
  );
}

/**
 * Shows both ways to run `Confetti`. The first instance stays mounted and follows the shared value
 * passed to it, while the second gets no timer and exists only while `isPlaying` is true, so each
 * second press on PLAY removes it.
 */
function ConfettiExample() {
  const timer = useSharedValue(0);
  const [isPlaying, setIsPlaying] = useState(false);
  const startTimer = () => {
    // Rewinds before animating. Without this step a second press would animate from 1 to 1 and
    // show no movement. A press during a run cuts that run short and starts over.
    timer.value = 0;
    // Linear easing makes the value proportional to elapsed time: 0.25 after 2 seconds and 0.5
    // after 4.
    timer.value = withTiming(1, {duration: 8000, easing: Easing.linear});
  };
  return (
    <View style={{height: 300}}>
      <Confetti animationTimer={timer} />
      <PrimaryButton text="PLAY" onPress={() => setIsPlaying(!isPlaying)} />
      <PrimaryButton text="FOLLOW A TIMER" onPress={startTimer} />
      {isPlaying && <Confetti />}
    </View>
  );
}

export function Motion() {
  // Kept in state so that the end dates stay put when the page renders again; reading the clock in
  // each render would push them back. The first countdown starts at 3,725,000 ms, which is 1 hour,
  // 2 minutes and 5 seconds. The second starts at about 111 hours, well above its threshold of 48.
  const [start] = useState(() => Date.now());
  // The colors double as React keys of the cards, so they have to differ from each other.
  const cards = [COLORS.SYSTEM, COLORS.DARK_GREY, COLORS.BRAND_SHADOW];
  return (
    <>
      {[false, true].map(teaseCards => (
        <Example
          key={String(teaseCards)}
          name={teaseCards ? 'Carousel with visible neighbors' : 'Carousel with full pages'}
          isWide
        >
          <Carousel teaseCards={teaseCards}>
            {cards.map(backgroundColor => (
              <View key={backgroundColor} style={[styles.card, {backgroundColor}]} />
            ))}
          </Carousel>
        </Example>
      ))}
      <Example name="Tooltip">
        <Tooltip text="Pick two to six players, then choose what you play for." />
      </Example>
      <Example name="Countdowns" isRow>
        <CountdownTimer endDate={start + 3_725_000} textStyle={Typography.BODY} />
        <CountdownTimer
          endDate={start + 400_000_000}
          dayFormatHoursThreshold={48}
          textStyle={Typography.BODY}
        />
      </Example>
      <Example name="Confetti">
        <ConfettiExample />
      </Example>
      <Example name="Loading">
        <View style={styles.card}>
          <LoadingSpinner loading />
          <Text style={Typography.BODY}>Below the spinner</Text>
        </View>
      </Example>
      <Example name="No entries" isWide>
        <NoEntries titleKey="No entries yet" subTitleKey="They show up here once you have played." />
      </Example>
      <Example name="Failed to load" isWide>
        <ReloadPicks onPress={() => sleep(1000)} />
      </Example>
    </>
  );
}
