import type {PayoutBankAccount} from '../requests'

const isComplete = ({bankCode, bankName, holdName, bankAccountNumber}: PayoutBankAccount) =>
  !!(bankCode || bankName) && !!holdName && !!bankAccountNumber

/** Where the pro's money goes. An account of which fields are missing is one all the same: nobody is to add it again. */
export const accountOf = (accounts: readonly PayoutBankAccount[]) => accounts.find(isComplete) ?? accounts[0]

/** Enough to know it by. */
export const endOfNumber = ({last4, bankAccountNumber}: PayoutBankAccount) => {
  const end = last4 || bankAccountNumber?.slice(-4)
  return end ? `********${end}` : '-'
}
