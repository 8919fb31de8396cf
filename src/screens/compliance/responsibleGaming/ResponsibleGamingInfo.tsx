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

/** Those for the whole country come first. */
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

/** Without the "mailto:" or "tel:" before it. */
const withoutScheme = (address = '') => address.split(':')[1] ?? '';

/** Says whom to write to, to call and to read. */
export function ResponsibleGamingInfo({componentId}: ScreenProps) {
  const configService = useConfigService();
  const {dismissModal} = useNavigation(componentId);
  const addresses = configService.getResponsibleGamingUrls();

  const webSupport = async (address = '') => {
    try {
      if (!address) throw new Error('Not configured');
      await links.open(address);
    } catch {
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
            supportEmail: withoutScheme(configService.getUrl(ContentTypes.SUPPORT_EMAIL)),
            supportPhoneUrl: addresses.phoneUrl ?? '',
            supportPhoneName: withoutScheme(addresses.phoneUrl),
            supportWebUrl: addresses.nationalCouncilProblemGaming ?? '',
          }}
          textStyle={styles.infoText}
          urlStyle={styles.infoLink}
          emailStyle={styles.infoLink}
        />
        <View style={styles.divider} />
        <Text accessibilityRole="header" style={styles.resourcesTitle}>
          {t('profile.responsibleGaming.resources.title')}
        </Text>
        {Object.entries(resources).map(([name, link]) => (
          <Text key={name} style={styles.infoText}>
            <InlineTextButton onPress={() => webSupport(addresses[link])} style={styles.infoLink}>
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
