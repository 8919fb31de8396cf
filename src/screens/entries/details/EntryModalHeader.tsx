import type {ReactNode} from 'react';
import {View} from 'react-native';

import {PrizeIcon, RewardIcon, getRewardConfig, Text, TextWrapper} from '@/components';
import {EntryViewTypes} from '@/constants/presentation';
import {t, tSSR} from '@/i18n';
import type {ContestEntry, EntryPayout} from '@/services/records';
import {getColorsForIndicator, scaledWidth} from '@/theme';

import {styles} from './headers.styles';
import {UserProfileHeader} from './UserProfileHeader';

export type EntryHeaderProps = {
  entry: ContestEntry;
  view?: EntryViewTypes;
  user?: ContestEntry['user'];
};

const Column = ({label, children}: {label: string; children: ReactNode}) => (
  <View style={styles.column}>
    <Text style={styles.label}>{label}</Text>
    {children}
  </View>
);

/** Shows the title, fee, and payouts of a paid entry. For other players' entries, also shows the owner. */
export function EntryModalHeader({entry, view = EntryViewTypes.SELF, user}: EntryHeaderProps) {
  const {header, appliedReward, entryPayouts = [], indicator} = entry;
  const {alternateTextStyle} = getColorsForIndicator(indicator);
  const hasCoverage = getRewardConfig(appliedReward).isCoverage;

  // Highlight the payout for a perfect entry, because a coverage reward increases it.
  const getPayoutStyle = ({correctAnswers, totalAnswers}: EntryPayout) =>
    hasCoverage && correctAnswers === totalAnswers ? styles.rewardAmount : styles.amount;

  return (
    <View style={styles.header}>
      <View style={styles.titleRow}>
        <Text accessibilityRole="header" style={styles.title}>
          {tSSR(header.title)}
        </Text>
        {appliedReward && <RewardIcon type={appliedReward} width={scaledWidth(20)} />}
        <PrizeIcon entry={entry} width={scaledWidth(18)} />
      </View>

      <View style={styles.columns}>
        <Column label={t('entries.entryFee')}>
          <Text style={styles.amount}>{tSSR(header.entry)}</Text>
        </Column>
        {header.rewardTitle && header.rewardInfo && (
          <Column label={tSSR(header.rewardTitle)}>
            <TextWrapper {...header.rewardInfo} style={styles.rewardAmount} alternateStyle={styles.amount} />
          </Column>
        )}
        <Column label={t('entries.payout')}>
          <TextWrapper
            {...(header.payoutRange ?? header.payout)}
            style={[styles.amount, alternateTextStyle]}
            alternateStyle={styles.secondaryText}
            italicsStyle={styles.rewardText}
          />
        </Column>
      </View>

      {header.entryExplainer && (
        <View style={styles.box}>
          <TextWrapper
            {...header.entryExplainer}
            style={styles.explainer}
            alternateStyle={alternateTextStyle}
          />
        </View>
      )}

      {entryPayouts.length > 0 && (
        <View style={styles.box}>
          {entryPayouts.map((payout, index) => (
            <TextWrapper
              key={index}
              i18nKey="entries.header.payoutItem"
              additionalOptions={payout}
              style={getPayoutStyle(payout)}
              alternateStyle={styles.secondaryText}
            />
          ))}
        </View>
      )}

      {view === EntryViewTypes.OTHERS && user && <UserProfileHeader user={user} />}
    </View>
  );
}
