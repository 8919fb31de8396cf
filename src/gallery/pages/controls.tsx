/*
 * Shows text styles, buttons, menus, form inputs, and tabs, each in the states that are hard to
 * reach in the app, such as disabled, failed, or too long for its space. Each exported function is
 * a page part with its own local state. Within it, one state often drives several examples, so
 * using one control also changes its neighbors. Examples with a fixed value and no change handler
 * are there to be looked at.
 */
import {useRef, useState, type ReactNode} from 'react';
import {View, type TextInput} from 'react-native';

import {
  BadgeList,
  BasicButton,
  Checkbox,
  CloseIcon,
  DismissKeyboardView,
  Help,
  IconButton,
  InlineTextButton,
  KeyboardAvoidingContainer,
  List,
  Logout,
  OnboardingInput,
  OnboardingInputHeader,
  PageSwitcher,
  PhoneInput,
  Picker,
  PlusIcon,
  PrimaryButton,
  renderTabBar,
  SecondaryButton,
  Switch,
  Tab,
  TabBarBorder,
  TabItem,
  Text,
  TextLink,
  TextWrapper,
  ToggleButton,
  TrophyIcon,
  UsersIcon,
} from '@/components';
import {COLORS, scaledWidth, Typography} from '@/theme';

import {styles} from '../gallery.styles';
import {Example} from '../Example';

/**
 * The first example puts all kinds of markup in one sentence: bold, italic, a link made of
 * address, kind, and label, and a phone number. The others come from `Typography` itself, so a new
 * text style shows up without a change here. The default color stands first in the array, so a
 * style that has its own color keeps it.
 */
export const Texts = () => (
  <>
    <Example name="Markup">
      <TextWrapper
        style={Typography.BODY}
        boldStyle={{color: COLORS.BRAND_PRIMARY}}
        urlStyle={Typography.TEXT_LINK}
      >
        {'A **bold** word, an ^^italic^^ one, @@https://example.test;external;a link@@ and (555) 010-0199.'}
      </TextWrapper>
    </Example>
    {Object.entries(Typography).map(([name, style]) => (
      <Example key={name} name={name}>
        <Text style={[{color: COLORS.PRIMARY_TEXT}, style]}>Over 24.5 points</Text>
      </Example>
    ))}
  </>
);

const plus = <PlusIcon width={scaledWidth(16)} color={COLORS.PRIMARY_TEXT} />;
/**
 * Without `as const`, 'row' would widen to `string`, which the style types don't accept for
 * `flexDirection`.
 */
const rowStyle = {flexDirection: 'row'} as const;

/**
 * Both main buttons run through the same five cases, so they can be compared and must accept the
 * same props. Their captions rely on index 0 being falsy: 0 gives 'Primary', 1 gives 'Secondary'.
 */
export function Buttons() {
  // Shared by the toggle button and the link inside the sentence. Pressing either one switches the
  // toggle's label between 'LIVE ONLY' and 'ALL GAMES'.
  const [isOn, setIsOn] = useState(true);
  return (
    <>
      {[PrimaryButton, SecondaryButton].map((Button, index) => (
        <Example key={index} name={index ? 'Secondary' : 'Primary'}>
          <Button text="SUBMIT ENTRY" />
          <Button text="DISABLED" disabled />
          <Button text="BUSY: DEAD, BUT NOT DIMMED" disabled visualDisable={false} />
          <Button text="WITH AN ICON" icon={plus} iconPosition="left" style={rowStyle} />
          <Button text="A LABEL THAT IS FAR TOO LONG FOR ONE LINE OF A BUTTON ON ANY PHONE" />
        </Example>
      ))}
      <Example name="Other buttons and links" isRow>
        <BasicButton text="BASIC" />
        <BasicButton text="DISABLED" disabled />
        <ToggleButton isActive={isOn} onPress={() => setIsOn(!isOn)}>
          <Text style={Typography.BUTTON}>{isOn ? 'LIVE ONLY' : 'ALL GAMES'}</Text>
        </ToggleButton>
        <IconButton accessibilityLabel="Close" icon={<CloseIcon width={scaledWidth(18)} />} />
        <TextLink>A link</TextLink>
        <Text style={Typography.BODY}>
          Some words and <InlineTextButton onPress={() => setIsOn(!isOn)}>a link among them</InlineTextButton>
          .
        </Text>
      </Example>
      <Example name="Menus" isWide>
        {[List, BadgeList].map((Menu, index) => (
          <Menu
            key={index}
            data={[
              {
                key: 'menu',
                data: [
                  {key: 'help', text: 'Help Center', icon: <Help width={24} color={COLORS.PRIMARY_TEXT} />},
                  {key: 'site', text: 'Another site', rightIcon: 'external'},
                  {
                    key: 'out',
                    text: 'Disabled',
                    disabled: true,
                    rightIcon: 'none',
                    icon: <Logout width={24} color={COLORS.PRIMARY_TEXT} />,
                  },
                ],
              },
            ]}
          />
        ))}
      </Example>
    </>
  );
}

/**
 * The header is a separate text that isn't tied to the input, so each input passes its own
 * `accessibilityLabel` as well.
 */
const Field = ({label, children}: {label: string; children: ReactNode}) => (
  <View>
    <OnboardingInputHeader text={label} />
    {children}
  </View>
);

export function Inputs() {
  const [email, setEmail] = useState('');
  // Drives both switches and both checkboxes. The second of each pair shows the opposite value, so
  // one of the two is on at any time: at first 'Remind me' and 'Agree', after one press on any of
  // the four 'Boost' and 'Disagree'.
  const [isChecked, setIsChecked] = useState(true);
  // Starts at 2, which is among the options 1 to 3. The second picker covers the other case: its
  // value 'x' matches no option, and it has a `fallbackText`.
  const [years, setYears] = useState(2);
  // Lets the email field pass the focus on when its 'next' key is pressed. The ref is null until
  // the password field is mounted, hence the `?.` at the call.
  const password = useRef<TextInput>(null);
  const toggle = () => setIsChecked(!isChecked);
  // The inner `group` view is needed for the spacing. The gallery's own group puts its gap between
  // direct children, and here it has just one, the `DismissKeyboardView`.
  return (
    <DismissKeyboardView>
      <View style={styles.group}>
        <Example name="Text fields">
          <Field label="EMAIL">
            <OnboardingInput
              accessibilityLabel="Email"
              placeholder="you@example.test"
              keyboardType="email-address"
              returnKeyType="next"
              value={email}
              onChangeText={setEmail}
              onSubmitEditing={() => password.current?.focus()}
            />
          </Field>
          <Field label="PASSWORD">
            <OnboardingInput
              accessibilityLabel="Password"
              value="letmein1"
              secureTextEntry
              inputRef={password}
            />
          </Field>
          <Field label="WITH AN ERROR">
            <OnboardingInput accessibilityLabel="Error" value="not an address" error />
          </Field>
          <Field label="ASKS FOR ATTENTION">
            <OnboardingInput accessibilityLabel="Attention" value="you@gmial.test" error highlight />
          </Field>
          <Field label="READ ONLY">
            <OnboardingInput accessibilityLabel="Read only" value="sam" editable={false} />
          </Field>
        </Example>
        <Example name="Phone numbers">
          <PhoneInput accessibilityLabel="Phone" placeholder="(555) 555-5555" />
          <PhoneInput accessibilityLabel="Known phone" value="5550100199" error />
        </Example>
        <Example name="Pickers">
          <Picker
            title="Years"
            options={[1, 2, 3].map(value => ({label: `${value} years`, value}))}
            value={years}
            onChange={setYears}
          />
          <Picker
            title="Something else"
            options={[]}
            value="x"
            onChange={() => {}}
            fallbackText="None of them"
          />
        </Example>
        <Example name="A form that moves above the keyboard" isWide>
          <View style={styles.smallScreen}>
            <KeyboardAvoidingContainer backgroundColor={COLORS.BASE_CONTAINER_SECONDARY}>
              <PhoneInput accessibilityLabel="Phone in a form" containerStyle={styles.formBottom} />
            </KeyboardAvoidingContainer>
          </View>
        </Example>
        <Example name="Switches" isRow>
          <Switch accessibilityLabel="Remind me" value={isChecked} onValueChange={toggle} />
          <Switch
            accessibilityLabel="Boost"
            value={!isChecked}
            onValueChange={toggle}
            color={COLORS.REWARD_PRIMARY}
          />
        </Example>
        <Example name="Checkboxes" isRow>
          <Checkbox
            accessibilityLabel="Agree"
            isChecked={isChecked}
            onChange={toggle}
            size={scaledWidth(24)}
            animate
          />
          <Checkbox
            accessibilityLabel="Disagree"
            isChecked={!isChecked}
            onChange={toggle}
            size={scaledWidth(24)}
          />
        </Example>
      </View>
    </DismissKeyboardView>
  );
}

/**
 * Created once, outside `Tabs`. `renderTabBar` returns a component, and a call during rendering
 * would give React a new component type each time, so the bar would be unmounted and rebuilt on
 * each change of page.
 */
const TabBar = renderTabBar({
  tabs: [
    {id: 'wins', icon: TrophyIcon, i18nKey: 'community.tabBar.recentWins'},
    {id: 'spins', icon: UsersIcon, i18nKey: 'community.tabBar.recentSpins'},
  ],
});

export function Tabs() {
  // The tab bar and the page switcher both read this index, so the order of the tabs has to match
  // the order of the switcher's children: 0 is 'wins' and the text field, 1 is 'spins' and the
  // plain text. The field is there for trying whether typed text survives a switch to the other
  // page and back.
  const [page, setPage] = useState(0);
  // `TabItem` takes a finished element, so size and color are set here. `Tab` takes the component
  // itself through `Icon`; its type 'a' differs from the active tab 'b', so it shows the
  // unselected state.
  const icon = <TrophyIcon width={scaledWidth(20)} color={COLORS.PRIMARY_TEXT} />;
  return (
    <>
      <Example name="Pages with a tab bar" isWide>
        <TabBar activeTab={page} goToPage={setPage} />
        <View style={{height: scaledWidth(60)}}>
          <PageSwitcher page={page}>
            <OnboardingInput accessibilityLabel="Kept" placeholder="Keeps what is typed" />
            <Text style={Typography.BODY}>The other page</Text>
          </PageSwitcher>
        </View>
      </Example>
      <Example name="Separate tabs" isWide>
        <View role="tablist" style={styles.row}>
          <TabItem text="Active" icon={icon} isActive />
          <TabItem text="Disabled" icon={icon} disabled />
          <TabItem text="A long title that is cut" icon={icon} flexSelected />
          <Tab type="a" activeTab="b" Icon={UsersIcon} i18nKey="Tab" />
        </View>
      </Example>
      <Example name="Tab bar border" isWide>
        <TabBarBorder />
      </Example>
    </>
  );
}
