/*
 * Explains responsible gaming and lists organizations that can help, in a modal with a fixed
 * button at the bottom that closes it. The addresses come from the remote config: the description
 * receives them as translation options, while the list looks up one URL for each entry of
 * `resources`. Tapping an entry opens its URL through `webSupport`, which shows an alert if that
 * isn't possible.
 */
import {View} from 'react-native';

import {InlineTextButton, ModalHeader, PrimaryButton, ScrollView, Text, TextWrapper} from '@/components';
import {NagAlertTypes} from '@/constants/presentation';
import {ContentTypes, ResponsibleGamingLinksEnum} from '@/constants/remoteConfig';
import {t} from '@/i18n';
import {showNagAlert, useNavigation} from '@/navigation';
import {links} from '@/platform/links';
import type {ScreenProps} from '@/platform/navigation/types';
import {useConfigService} from '@/services';
import {isIOS} from '@/utils';

import {styles} from './responsibleGaming.styles';

/** Maps translation keys to the names of URLs in the remote config. National organizations come first. */
const resources = {
  councilOnProblemGambling: ResponsibleGamingLinksEnum.NATIONAL_COUNCIL_PROBLEM_GAMBLING,
  nationalSuicidePrevention: ResponsibleGamingLinksEnum.NATIONAL_SUICIDE_PREVENTION,
  gamblersAnonymous: ResponsibleGamingLinksEnum.GAMBLERS_ANONYMOUS,
  gamAnon: ResponsibleGamingLinksEnum.GAM_ANON,
  pddapGamblingDisorderTreatmentProvider:
    ResponsibleGamingLinksEnum.PEN_DEPARTMENT_DRUG_ALCOHOL_GAMBLING_DISORDER_TREATMENT_PROVIDER_LIST,
  pgcbOfficeCompulsiveProblemGambling: ResponsibleGamingLinksEnum.PGCB_OFFICE_COMPULSIVE_PROBLEM_GAMBLING,
  pgcbSelfExclusionProgramEnrollment: ResponsibleGamingLinksEnum.PGCB_SELF_EXCLUSION,
  pgcbResponsibleGamingPDF: ResponsibleGamingLinksEnum.PEN_PROBLEM_GAMING_PDF,
  pgcbSelfExclusionPDF: ResponsibleGamingLinksEnum.PEN_SELF_EXCLUSION_PDF,
};

const removeScheme = (url = '') => url.split(':')[1] ?? '';

export function ResponsibleGamingInfo({componentId}: ScreenProps) {
  const configService = useConfigService();
  const {dismissModal} = useNavigation(componentId);
  // Entries may be missing, which is why the description falls back to empty strings and
  // `webSupport` accepts undefined.
  const urls = configService.getResponsibleGamingUrls();

  const webSupport = async (url = '') => {
    try {
      // Thrown inside the `try` so that a missing URL ends in the same alert as a link that fails
      // to open. The message itself isn't shown to the player.
      if (!url) throw new Error('The URL is missing in the remote config');
      await links.open(url);
    } catch {
      // Handles the failure here, so the promise that `onPress` leaves unawaited doesn't reject
      // when a link can't be opened.
      showNagAlert({type: NagAlertTypes.INFO, i18nKey: 'helpCenter.contact.linkError', autoDismiss: true});
    }
  };

  return (
    <View style={styles.page}>
      <ModalHeader
        componentId={componentId}
        title={{i18nKey: 'profile.responsibleGaming.title'}}
        style={!isIOS() && styles.header}
      />
      <ScrollView contentContainerStyle={styles.info}>
        <TextWrapper
          i18nKey="profile.responsibleGaming.info.descriptionPart1"
          additionalOptions={{
            supportEmail: removeScheme(configService.getUrl(ContentTypes.SUPPORT_EMAIL)),
            supportPhoneUrl: urls.phoneUrl ?? '',
            supportPhoneName: removeScheme(urls.phoneUrl),
            supportWebUrl: urls.nationalCouncilProblemGaming ?? '',
          }}
          textStyle={styles.infoText}
          urlStyle={styles.infoLink}
          emailStyle={styles.infoLink}
        />
        <View style={styles.divider} />
        <Text accessibilityRole="header" style={styles.resourcesTitle}>
          {t('profile.responsibleGaming.resources.title')}
        </Text>
        {Object.entries(resources).map(([name, urlName]) => (
          <Text key={name} style={styles.infoText}>
            <InlineTextButton onPress={() => webSupport(urls[urlName])} style={styles.infoLink}>
              {t(`profile.responsibleGaming.resources.${name}`)}
            </InlineTextButton>
          </Text>
        ))}
      </ScrollView>
      <View style={styles.bottomBar}>
        <PrimaryButton
          text={{i18nKey: 'profile.responsibleGaming.info.button'}}
          onPress={dismissModal}
          style={styles.closeButton}
        />
      </View>
    </View>
  );
}
