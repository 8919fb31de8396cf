/*
 * Lists saved cards for a single choice, while the parent owns the selection and the typed
 * security code. Pressing a card reports it to the parent, which passes it back as the selected
 * card, and the row with the same ID then shows as checked. In the deposit flow, that row also
 * enables its deposit button and, for some card types, opens a field whose digits take the same
 * way through the parent. Deleting a card asks for confirmation first.
 */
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

/**
 * The values equal the keys, so the type below, built from the keys, also fits the values.
 */
export const CardPaymentFlow = {deposit: 'deposit', withdrawal: 'withdrawal'} as const;
export type CardPaymentFlow = keyof typeof CardPaymentFlow;

/** A saved card with the security code for this payment. The code is never stored. */
export type SelectedCard = WalletCard & {cvv?: string};

export const showCVVInfo = () =>
  showPopup({
    title: {i18nKey: 'wallet.creditCardInput.cvvInfo.title'},
    content: {i18nKey: 'wallet.creditCardInput.cvvInfo.content'},
    buttons: [{type: ButtonTypes.SECONDARY, text: {i18nKey: 'wallet.creditCardInput.cvvInfo.button'}}],
  });

/**
 * Only the confirming button runs `onConfirm`. The cancel button has no handler of its own, so
 * nothing is deleted.
 */
const showDeletionPrompt = (onConfirm: () => void) =>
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
  /** Card types that require the security code for every deposit. */
  additionalCVVInputRequired?: string[];
  /** Disables the deposit buttons. */
  disableCards?: boolean;
  /**
   * Gets the whole code after each change, with digits only. The parent must return it in
   * `selectedCard.cvv`, because the field shows that value and keeps none itself.
   */
  onAddCVV?: (cvv: string) => void;
  /**
   * Called only after the player confirms the prompt.
   */
  onCardDelete?: (card: WalletCard) => void;
  /**
   * Isn't told which card to charge, so the parent must use its own selection. This works because
   * only the selected card's button can be enabled.
   */
  handleDepositButtonPress?: () => void;
};

type Props = DepositProps & {
  cards: WalletCard[];
  selectedCard?: SelectedCard;
  /**
   * For a card type that needs the security code, the card comes with an empty `cvv`, so a code
   * typed for an earlier selection isn't carried over. Other cards come without the property.
   */
  onCardSelect: (card: SelectedCard) => void;
  paymentFlow: CardPaymentFlow;
};

/** Lists saved cards as radio buttons. In the deposit flow, each card also has a deposit button and a delete button. */
export const SavedCreditCards = ({cards, selectedCard, ...props}: Props) => (
  <View role="radiogroup" style={styles.cards}>
    {cards.map((card, i) => (
      <SavedCard
        key={i}
        {...props}
        card={card}
        selectedCard={selectedCard?._id === card._id ? selectedCard : undefined}
      />
    ))}
  </View>
);

type SavedCardProps = Omit<Props, 'cards'> & {
  card: WalletCard;
  /** The same card, including the security code that the player typed. Undefined if the card isn't selected. */
  selectedCard?: SelectedCard;
};

/**
 * The button that selects the card is a sibling of the delete and deposit buttons and of the code
 * field, not their parent. Using these therefore doesn't select the card again, which would reset
 * the typed code to an empty string.
 */
function SavedCard({
  card,
  selectedCard,
  onCardSelect,
  paymentFlow,
  additionalCVVInputRequired = [],
  disableCards = false,
  onAddCVV,
  onCardDelete,
  handleDepositButtonPress,
}: SavedCardProps) {
  const {cardType, lastDigits, cardExpiry} = card;
  const isSelected = Boolean(selectedCard);
  // `checkCardExpiration` returns true for a card that is still valid, hence the negation. A card
  // without an expiry date doesn't count as expired. An expired card shows a warning in place of
  // its brand icon at once, but the explanation only when it is selected.
  const isExpired = cardExpiry !== undefined && !checkCardExpiration(cardExpiry);
  // Without a list from the parent, no card needs the code. The field itself also depends on the
  // deposit flow and on the selection.
  const needsCVV = additionalCVVInputRequired.includes(cardType);
  const isDeposit = paymentFlow === CardPaymentFlow.deposit;
  // The second key is the fallback for a card type without an abbreviation of its own.
  const abbreviation = t([`wallet.cardAbbreviations.${cardType}`, 'wallet.cardAbbreviations.default']);
  // Without the last digits, the name is the abbreviation alone.
  const name = lastDigits
    ? `${abbreviation} ${obfuscateLastDigits({lastDigits, type: cardType})}`
    : abbreviation;

  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <PressableOpacity
          accessibilityRole="radio"
          aria-checked={isSelected}
          countsDoubleTapOnce
          onPress={() => onCardSelect(needsCVV ? {...card, cvv: ''} : card)}
          style={styles.selectButton}
        >
          <View style={[styles.radio, isSelected && styles.selectedRadio]}>
            {isSelected && <View style={styles.radioDot} />}
          </View>
          <View style={styles.details}>
            <View style={styles.nameRow}>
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
            {isExpired && isSelected && (
              <Text style={[styles.expiry, styles.expired]}>{t(`${texts}.expiredCard`)}</Text>
            )}
          </View>
        </PressableOpacity>
        {isDeposit && (
          <>
            <PressableOpacity
              aria-label={t('wallet.paymentMethod.removeCard.title')}
              onPress={() => showDeletionPrompt(() => onCardDelete?.(card))}
            >
              <MoreOptionsIcon width={scaledWidth(22)} color={COLORS.SECONDARY_TEXT} />
            </PressableOpacity>
            <PayButton
              text={{i18nKey: 'wallet.deposit.button'}}
              disabled={!isSelected || disableCards}
              onPress={handleDepositButtonPress}
              style={styles.depositButton}
            />
          </>
        )}
      </View>
      {isDeposit && selectedCard && needsCVV && (
        <CVVInput cvv={selectedCard.cvv ?? ''} cardType={cardType} onChange={onAddCVV} />
      )}
    </View>
  );
}

type CVVInputProps = {cvv: string; cardType: string; onChange?: (cvv: string) => void};

/**
 * Drops everything except digits before reporting a change, so "12a" arrives as "12". The length
 * limit is four characters for the type `AM` and three for others, and it applies to the text as
 * entered, before the other characters are dropped. An empty field shows no error, so the player
 * doesn't see one before typing.
 */
const CVVInput = ({cvv, cardType, onChange}: CVVInputProps) => (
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
