import type {PayoutBankAccount} from '../requests'

const isComplete = ({bankCode, bankName, holdName, bankAccountNumber}: PayoutBankAccount) =>
  !!(bankCode || bankName) && !!holdName && !!bankAccountNumber

/**
 * The account that the pro's earnings are sent to. Without a holder or number it still counts, so that it is not added
 * again. A record without a bank does not count, so that the pro can add a first account.
 */
export const accountOf = (accounts: readonly PayoutBankAccount[]) =>
  accounts.find(isComplete) ?? accounts.find(({bankCode, bankName}) => bankCode || bankName)

/** The account number, masked except for its last digits. */
export const maskedNumber = ({last4, bankAccountNumber}: PayoutBankAccount) => {
  const end = last4 || bankAccountNumber?.slice(-4)
  return end ? `********${end}` : '-'
}
