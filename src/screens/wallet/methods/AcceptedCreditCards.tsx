/*
 * Lays out one icon per accepted brand in a row, and renders an empty row if no brands are passed.
 */
import {View} from 'react-native';

import {CreditCardIcon} from './CreditCardIcon';
import {themedStyles} from './methods.styles';

const {styles} = themedStyles;

/**
 * Each brand is also its React key, so brands must be unique.
 */
type Props = {
  /** Their brands; callers name at most four. */
  acceptedCards?: string[];
  width?: number;
};

export const AcceptedCreditCards = ({acceptedCards = [], width = styles.cardIcon.width}: Props) => (
  <View style={styles.cards}>
    {acceptedCards.map(type => (
      <View key={type} style={styles.card}>
        <CreditCardIcon type={type} width={width} />
      </View>
    ))}
  </View>
);
