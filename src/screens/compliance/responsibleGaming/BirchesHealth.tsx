/*
 * Shows a text block that starts collapsed, with a bar beneath it that switches between collapsed
 * and expanded. The open state lives in this component, while scrolling belongs to the parent,
 * which passes in `scrollToTop`. A press on the bar changes both.
 */
import {useState} from 'react';
import {View} from 'react-native';

import {AngleDown, AngleUp, PressableOpacity, Text, TextWrapper} from '@/components';
import {t} from '@/i18n';
import {useConfigService} from '@/services';
import {COLORS, scaledWidth} from '@/theme';

import {styles} from './responsibleGaming.styles';

type Props = {scrollToTop: (options: {animated: boolean}) => void};

/** Collapsible section about a treatment provider for problem gambling, with tips for responsible play. */
export function BirchesHealth({scrollToTop}: Props) {
  const [isExpanded, setIsExpanded] = useState(false);
  // The default covers a config without this URL, so both linked paragraphs still get a string to
  // interpolate.
  const {birchesHealth: birchesUrl = ''} = useConfigService().getResponsibleGamingUrls();
  const ArrowIcon = isExpanded ? AngleUp : AngleDown;

  // Scrolls on collapse as well as on expand, because the call doesn't depend on the new state.
  const toggle = () => {
    setIsExpanded(!isExpanded);
    scrollToTop({animated: true});
  };

  // Collapsing doesn't unmount the text. It adds `collapsedProvider` after `provider`, so the
  // collapsed style wins wherever both set the same property. `aria-expanded` must follow the same
  // state, since the arrow alone tells screen readers nothing.
  return (
    <View>
      <View style={[styles.provider, !isExpanded && styles.collapsedProvider]}>
        <TextWrapper
          i18nKey="profile.responsibleGaming.birchesHealth.firstParagraph"
          additionalOptions={{birchesUrl}}
          textStyle={styles.paragraph}
        />
        <Text accessibilityRole="header" style={styles.paragraphHeader}>
          {t('profile.responsibleGaming.birchesHealth.secondParagraphHeader')}
        </Text>
        <TextWrapper
          i18nKey="profile.responsibleGaming.birchesHealth.secondParagraph"
          additionalOptions={{birchesUrl}}
          textStyle={styles.paragraph}
        />
        <Text accessibilityRole="header" style={styles.paragraphHeader}>
          {t('profile.responsibleGaming.birchesHealth.thirdParagraphHeader')}
        </Text>
        <Text style={styles.paragraph}>{t('profile.responsibleGaming.birchesHealth.thirdParagraph')}</Text>
        <Text style={styles.tips}>{t('profile.responsibleGaming.birchesHealth.numberedList')}</Text>
      </View>
      <PressableOpacity
        accessibilityLabel={t('profile.responsibleGaming.birchesHealth.thirdParagraphHeader')}
        aria-expanded={isExpanded}
        onPress={toggle}
        style={styles.providerBar}
      >
        <ArrowIcon width={scaledWidth(20)} color={COLORS.WHITE} />
      </PressableOpacity>
    </View>
  );
}
