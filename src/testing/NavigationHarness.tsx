import {useEffect, useState, type ComponentType} from 'react';
import {Pressable, StyleSheet, Text, View} from 'react-native';

import {navigation, NavigationRoot, type NavigationEvents, type ScreenProps} from '@/platform/navigation';

const events: Record<string, unknown>[] = [];

/**
 * Renders the app's navigation with test screens. Browser tests run commands and read events through
 * `globalThis.harness`.
 */
export function NavigationHarness() {
  const [launchCount, setLaunchCount] = useState(1);
  useEffect(() => {
    /** Simulates an app restart by remounting the navigation. */
    const launchAgain = () => setLaunchCount(launchCount + 1);
    Object.assign(globalThis, {harness: {navigation, events, launchAgain}});
  }, [launchCount]);
  return <NavigationRoot key={launchCount} />;
}

const eventNames: (keyof NavigationEvents)[] = [
  'appLaunched',
  'componentDidAppear',
  'componentDidDisappear',
  'modalDismissed',
  'modalAttemptedToDismiss',
  'overlayAttemptedToDismiss',
  'topBarButtonPressed',
];
eventNames.forEach(name => navigation.addListener(name, event => void events.push({event: name, ...event})));

type PageProps = ScreenProps & {title: string; pushesAtOnce?: string};

function Page({title, pushesAtOnce, componentId}: PageProps) {
  const [pressCount, setPressCount] = useState(0);
  useEffect(() => {
    events.push({event: 'created', title});
    if (pushesAtOnce) void navigation.push(componentId, {name: 'page', inputs: {title: pushesAtOnce}});
  }, [title, pushesAtOnce, componentId]);

  return (
    <View style={styles.page}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Pressable role="button" style={styles.button} onPress={() => setPressCount(pressCount + 1)}>
        <Text>{`Press ${title}`}</Text>
      </Pressable>
      <Text style={styles.text}>{`${title} pressed ${pressCount}`}</Text>
      <RenderReporter title={title} />
    </View>
  );
}

/** Reports each render of its page. Has no state, so it never re-renders on its own. */
function RenderReporter({title}: {title: string}) {
  useEffect(() => void events.push({event: 'drawn', title}));
  return null;
}

const Guarded = Object.assign((props: PageProps) => <Page {...props} />, {
  options: ({title}: Record<string, unknown>) => ({
    topBar: {
      title: {component: {name: 'title', inputs: {text: `Guarded ${String(title)}`}}},
      backButton: {id: 'guard', popOnPress: false},
      rightButtons: [{id: 'info', component: {name: 'iconButton', inputs: {label: 'Info'}}}],
    },
  }),
});

const Band = ({title, componentId}: PageProps) => (
  <View pointerEvents="box-none" style={styles.outsideBand}>
    <View role="alert" style={styles.band}>
      <Text>{title}</Text>
      <Pressable role="button" onPress={() => void navigation.dismissOverlay(componentId)}>
        <Text>{`Close ${title}`}</Text>
      </Pressable>
    </View>
  </View>
);

const Title = ({text}: {text: string}) => <Text style={styles.title}>{text}</Text>;

const IconButton = ({label}: {label: string}) => (
  <Pressable role="button" aria-label={label} style={styles.icon}>
    <Text style={styles.text}>i</Text>
  </Pressable>
);

const components: Record<string, ComponentType<any>> = {
  page: Page,
  guarded: Guarded,
  band: Band,
  title: Title,
  iconButton: IconButton,
};

declare module '@/platform/navigation/types' {
  interface RegisteredComponents {
    harness: {
      screens: Record<'page' | 'guarded' | 'band', PageProps>;
      topBar: {title: {text: string}; iconButton: {label: string}};
    };
  }
}

navigation.addListener('appLaunched', () => {
  Object.entries(components).forEach(([name, component]) =>
    navigation.registerComponent(name, () => component),
  );
  navigation.setDefaultOptions({
    layout: {backgroundColor: '#101418', orientation: 'portrait'},
    topBar: {
      title: {component: {name: 'title', inputs: {text: 'Harness'}}},
      background: {color: {light: '#1c232b', dark: '#1c232b'}},
    },
    bottomTabs: {backgroundColor: '#1c232b'},
    bottomTab: {
      textColor: '#9aa5b1',
      selectedTextColor: '#5cc8ff',
      iconColor: '#9aa5b1',
      selectedIconColor: '#5cc8ff',
      fontSize: 11,
      badgeColor: '#e5484d',
    },
  });
});

const styles = StyleSheet.create({
  page: {flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16},
  title: {color: 'white', fontSize: 20, fontWeight: '600'},
  text: {color: 'white'},
  button: {backgroundColor: '#5cc8ff', borderRadius: 8, padding: 12},
  icon: {padding: 12},
  outsideBand: {flex: 1, paddingTop: 56},
  band: {backgroundColor: '#ffd166', padding: 16, flexDirection: 'row', justifyContent: 'space-between'},
});
