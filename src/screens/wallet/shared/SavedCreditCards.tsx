import {View} from 'react-native';

import {InfoIcon, MoreOptionsIcon, PressableOpacity, Text, TextInput, WarningIcon} from '@/components';
import {ButtonTypes} from '@/constants/presentation';
import {t} from '@/i18n';
import {showPopup} from '@/navigation';
import {PayButton} from '@/screens/shared/PayButton';
import type {WalletCard} from '@/services/records';
import {COLORS, scaledWidth} from '@/theme';
import {checkCardExpiration, isValidCVV, obfuscateLastDigits} from '@/utils';

import {CreditCardIcon} from './cardBrands';
import {styles} from './SavedCreditCards.styles';

const texts = 'wallet.paymentMethod.cardDetails';

export const CardPaymentFlow = {deposit: 'deposit', withdrawal: 'withdrawal'} as const;
export type CardPaymentFlow = keyof typeof CardPaymentFlow;

/** With the security code that the player has typed for one payment; nobody keeps it. */
export type ChosenCard = WalletCard & {cvv?: string};

export const showCVVInfo = () =>
  showPopup({
    title: {i18nKey: 'wallet.creditCardInput.cvvInfo.title'},
    content: {i18nKey: 'wallet.creditCardInput.cvvInfo.content'},
    buttons: [{type: ButtonTypes.SECONDARY, text: {i18nKey: 'wallet.creditCardInput.cvvInfo.button'}}],
  });

const confirmRemoval = (onConfirm: () => void) =>
  showPopup({
    title: {i18nKey: 'wallet.paymentMethod.removeCard.title'},
    content: {i18nKey: 'wallet.paymentMethod.removeCard.content'},
    isIrreversible: true,
    buttons: [
      {type: ButtonTypes.SECONDARY, text: {i18nKey: 'wallet.paymentMethod.removeCard.cancelLabel'}},
      {
        type: ButtonTypes.PRIMARY,
        text: {i18nKey: 'wallet.paymentMethod.removeCard.okLabel'},
        onPress: onConfirm,
      },
    ],
  });

type DepositProps = {
  /** Brands whose saved cards need their security code at every deposit. */
  additionalCVVInputRequired?: string[];
  disableCards?: boolean;
  onAddCVV?: (cvv: string) => void;
  onCardDelete?: (card: WalletCard) => void;
  handleDepositButtonPress?: () => void;
};

type Props = DepositProps & {
  cards: WalletCard[];
  selectedCard?: ChosenCard;
  onCardSelect: (card: ChosenCard) => void;
  paymentFlow: CardPaymentFlow;
};

/** The cards that the provider keeps for a player, one of which can be chosen. Deposits are made right here. */
export const SavedCreditCards = ({cards, selectedCard, ...props}: Props) => (
  <View role="radiogroup" style={styles.cards}>
    {cards.map((card, i) => (
      <SavedCard
        key={i}
        {...props}
        card={card}
        chosen={selectedCard?._id === card._id ? selectedCard : undefined}
      />
    ))}
  </View>
);

type RowProps = Omit<Props, 'cards' | 'selectedCard'> & {card: WalletCard; chosen?: ChosenCard};

function SavedCard({
  card,
  chosen,
  onCardSelect,
  paymentFlow,
  additionalCVVInputRequired = [],
  disableCards = false,
  onAddCVV,
  onCardDelete,
  handleDepositButtonPress,
}: RowProps) {
  const {cardType, lastDigits, cardExpiry} = card;
  const isExpired = cardExpiry !== undefined && !checkCardExpiration(cardExpiry);
  const needsCVV = additionalCVVInputRequired.includes(cardType);
  const isDeposit = paymentFlow === CardPaymentFlow.deposit;
  const abbreviation = t([`wallet.cardAbbreviations.${cardType}`, 'wallet.cardAbbreviations.default']);
  const name = lastDigits
    ? `${abbreviation} ${obfuscateLastDigits({lastDigits, type: cardType})}`
    : abbreviation;

  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <PressableOpacity
          accessibilityRole="radio"
          aria-checked={Boolean(chosen)}
          countsDoubleTapOnce
          onPress={() => onCardSelect(needsCVV ? {...card, cvv: ''} : card)}
          style={styles.choice}
        >
          <View style={[styles.mark, chosen && styles.chosenMark]}>
            {chosen && <View style={styles.ring} />}
          </View>
          <View style={styles.details}>
            <View style={styles.name}>
              {isExpired ? (
                <WarningIcon width={scaledWidth(21)} color={COLORS.ERROR_ON_DARK} />
              ) : (
                <CreditCardIcon type={cardType} width={scaledWidth(35)} />
              )}
              <Text style={styles.number}>{name}</Text>
            </View>
            {cardExpiry && (
              <Text style={[styles.expiry, isExpired && styles.expired]}>
                {t(`${texts}.expirationDate`, cardExpiry)}
              </Text>
            )}
            {isExpired && chosen && (
              <Text style={[styles.expiry, styles.expired]}>{t(`${texts}.expiredCard`)}</Text>
            )}
          </View>
        </PressableOpacity>
        {isDeposit && (
          <>
            <PressableOpacity
              aria-label={t('wallet.paymentMethod.removeCard.title')}
              onPress={() => confirmRemoval(() => onCardDelete?.(card))}
            >
              <MoreOptionsIcon width={scaledWidth(22)} color={COLORS.SECONDARY_TEXT} />
            </PressableOpacity>
            <PayButton
              text={{i18nKey: 'wallet.deposit.button'}}
              disabled={!chosen || disableCards}
              onPress={handleDepositButtonPress}
              style={styles.deposit}
            />
          </>
        )}
      </View>
      {isDeposit && chosen && needsCVV && (
        <CVVField cvv={chosen.cvv ?? ''} cardType={cardType} onChange={onAddCVV} />
      )}
    </View>
  );
}

type CVVProps = {cvv: string; cardType: string; onChange?: (cvv: string) => void};

const CVVField = ({cvv, cardType, onChange}: CVVProps) => (
  <View style={styles.cvv}>
    <Text style={styles.cvvLabel}>{t(`${texts}.cvvInput`)}</Text>
    <TextInput
      accessibilityLabel={t(`${texts}.cvvInput`)}
      value={cvv}
      onChangeText={text => onChange?.(text.replace(/\D/g, ''))}
      keyboardType="number-pad"
      autoCorrect={false}
      autoComplete="cc-csc"
      maxLength={cardType === 'AM' ? 4 : 3}
      style={[styles.cvvField, Boolean(cvv) && !isValidCVV({cvv, cardType}) && styles.cvvError]}
    />
    <PressableOpacity aria-label={t('wallet.creditCardInput.cvvInfo.title')} onPress={showCVVInfo}>
      <InfoIcon width={scaledWidth(22)} color={COLORS.SECONDARY_TEXT} />
    </PressableOpacity>
  </View>
);
