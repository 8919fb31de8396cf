/*
 * Shows the BirchesHealth section above two tabs, limits and self-exclusion, in one scroll view.
 * The selected tab is local state that decides which of the two components is mounted, so
 * switching tabs unmounts the other one. As a regular screen, it takes its title and info button
 * from the static `options`. As a modal, it renders the same title and an info button itself in a
 * `ModalHeader`.
 */
import {useRef, useState, type ComponentRef} from 'react';
import {View} from 'react-native';

import {InfoIcon, ModalHeader, ScrollView, TabItem} from '@/components';
import {PressableIconTypes, ResponsibleGamingEnum} from '@/constants/presentation';
import {NAVIGATION_SCREENS} from '@/constants/screens';
import {t} from '@/i18n';
import {openModalV2, createTitledTopBar} from '@/navigation';
import type {NavigationOptions, ScreenProps} from '@/platform/navigation/types';
import {scaledWidth} from '@/theme';
import {isIOS} from '@/utils';

import {BirchesHealth} from './BirchesHealth';
import {Exclusion} from './Exclusion';
import {Limits} from './Limits';
import {infoColor, styles} from './responsibleGaming.styles';

const {GENERAL, RESPONSIBLE_GAMING} = NAVIGATION_SCREENS;

/**
 * Sets the order of the tabs on screen. Each value is also the last part of a translation key, so
 * a new entry needs a text under `profile.responsibleGaming`.
 */
const tabs = [ResponsibleGamingEnum.LIMITS, ResponsibleGamingEnum.EXCLUSION];

type Props = ScreenProps & {
  /** Renders a header with a close button, because `openModalV2` hides the top bar. */
  isModal?: boolean;
};

export function ResponsibleGaming({componentId, isModal = false}: Props) {
  const [activeTab, setActiveTab] = useState<ResponsibleGamingEnum>(ResponsibleGamingEnum.LIMITS);
  // Lets BirchesHealth scroll the page that contains it. The call does nothing while the scroll
  // view isn't mounted.
  const scrollView = useRef<ComponentRef<typeof ScrollView>>(null);

  return (
    <View style={styles.page}>
      {isModal && (
        <ModalHeader
          componentId={componentId}
          title={{i18nKey: 'profile.responsibleGaming.title'}}
          style={!isIOS() && styles.header}
          rightButton={{
            accessibilityLabel: 'Information',
            icon: <InfoIcon width={scaledWidth(18)} color={infoColor} />,
            onPress: () => openModalV2({screen: RESPONSIBLE_GAMING.RESPONSIBLE_GAMING_INFO}),
          }}
        />
      )}
      <ScrollView ref={scrollView} reachesScreenBottom>
        <BirchesHealth scrollToTop={({animated}) => scrollView.current?.scrollTo({y: 0, animated})} />
        <View role="tablist" style={styles.tabs}>
          {tabs.map(tab => (
            <TabItem
              key={tab}
              text={t(`profile.responsibleGaming.${tab}`)}
              isActive={tab === activeTab}
              onPress={() => setActiveTab(tab)}
              showIcon={false}
            />
          ))}
        </View>
        {activeTab === ResponsibleGamingEnum.LIMITS ? <Limits /> : <Exclusion />}
      </ScrollView>
    </View>
  );
}

// The info button here and the one in the modal header lead to the same screen, so they have to be
// changed together.
ResponsibleGaming.options = {
  topBar: {
    ...createTitledTopBar({text: 'profile.responsibleGaming.title'}),
    rightButtons: [
      {
        id: 'info',
        component: {
          name: GENERAL.ICON_BUTTON,
          inputs: {
            screen: RESPONSIBLE_GAMING.RESPONSIBLE_GAMING_INFO,
            iconName: PressableIconTypes.INFO,
          },
        },
      },
    ],
  },
  bottomTabs: {visible: false},
} satisfies NavigationOptions;
