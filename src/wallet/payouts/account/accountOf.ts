import type {PayoutBankAccount} from '../requests'

const isComplete = ({bankCode, bankName, holdName, bankAccountNumber}: PayoutBankAccount) =>
  !!(bankCode || bankName) && !!holdName && !!bankAccountNumber

/**
 * Where the pro's money goes. An account without its holder or number is one all the same: nobody is to add it again. What
 * names no bank is none, and must not stand in the way of the first one.
 */
export const accountOf = (accounts: readonly PayoutBankAccount[]) =>
  accounts.find(isComplete) ?? accounts.find(({bankCode, bankName}) => bankCode || bankName)

/** Enough to know it by. */
export const endOfNumber = ({last4, bankAccountNumber}: PayoutBankAccount) => {
  const end = last4 || bankAccountNumber?.slice(-4)
  return end ? `********${end}` : '-'
}
