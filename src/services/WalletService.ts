/*
 * Asks the server whether a player's wallet covers an amount, by describing the deduction that
 * would be made.
 */
import {TransactionWalletType} from '@/constants/schema';
import {toDecimal, type DecimalInput} from '@/utils/decimals';

import {HostedService} from './HostedService';
import {networkingService} from './networking';
import {path} from './path';
import type {SufficientFundsResponse, SufficientFundsRequest} from './records';

export class WalletService extends HostedService {
  static endpoints = {
    checkSufficientFunds: (userId: string) => path`/api/v1/wallet/sufficientFunds/${userId}`,
  };

  checkSufficientFunds({
    userId,
    amount,
    includeBonusFunds,
    walletType = TransactionWalletType.cents,
  }: {
    userId: string;
    /** In cents. */
    amount: DecimalInput;
    includeBonusFunds: boolean;
    walletType?: TransactionWalletType;
  }) {
    // The amount is negated because it stands for a deduction: 1000 with bonus funds gives
    // {deductTypeOnly: false, valueMap: {cents: -1000}}. Callers pass a positive amount.
    const data: SufficientFundsRequest = {
      deductTypeOnly: !includeBonusFunds,
      valueMap: {[walletType]: toDecimal(amount).negated().toNumber()},
    };
    // A POST that only asks a question, hence `isReadOnly`.
    return networkingService.post<SufficientFundsResponse>({
      url: this.baseURL + WalletService.endpoints.checkSufficientFunds(userId),
      data,
      isReadOnly: true,
    });
  }
}

export const walletService = new WalletService();
