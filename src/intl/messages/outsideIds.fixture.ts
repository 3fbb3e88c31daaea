/** Texts that stand only at their calls, in both languages. Names by their common beginning. */
const byBeginning: Record<string, string> = {
  'cardManagementScreen.': `
    addCard addCardSuccessMsg cancel complete confirm default getTokenFail manageCard noCards removeCard
    removeConfirmMsg removeDefaultCard removeSuccessMsg setDefaultCard setDefaultSuccessMsg
  `,
  'changePasswordScreen.': 'maybeChanged',
  'chatScreen.': 'lostFiles toLostFiles',
  'common.': 'copyButton.copied error.networkConnectionError intlPhoneInput.error.merchantProfileNotExist',
  'commonViewV2.dialog.resetPasswordSuccessDialog.': 'back content header header2 relogin',
  'componentV2.': `
    bankTransferPopup.bankTransfer bankTransferPopup.bankTransferStep2 bankTransferPopup.bankTransferStep3
    bankTransferPopup.bankTransferTip bankTransferPopup.confirmBtn bankTransferPopup.copied bankTransferPopup.copyAll
    bankTransferPopup.header bankTransferPopup.orderNo bankTransferPopup.price bankTransferPopup.step1.item1
    bankTransferPopup.step1.item2 bankTransferPopup.step1.item3 bankTransferPopup.step1.item4
    creditCardInput.cvc.cvcTip creditCardInput.cvc.invalid creditCardInput.cvc.title creditCardInput.expired.invalid
    creditCardInput.expired.title creditCardInput.number.invalid creditCardInput.number.numberTip
    creditCardInput.number.title directService.rescheduleInfo.bookService directService.rescheduleInfo.newServiceTime
    directService.rescheduleInfo.orderNo directService.rescheduleInfo.originServiceTime
    giftChat.phoneRequestBubble.continueTalkWithTextAndAudio giftChat.phoneRequestBubble.customerRejectPhoneEnqriry
    questionForm.customDate socialMediaLogin.authFailHeader socialMediaLogin.authFailMessage
  `,
  'createProfile.tncConfirmModal.': 'readFirst',
  'favorite.login.': 'confirm header message',
  'fieldValidator.': 'chineseOnly englishOnly invalidHKID invalidPrice minUploadImg numberOnly uploadImgRequired',
  'fileUploaderV2.': 'unreadableFile uploadImageLimitExceeded',
  'merchantFilter.': 'apply condition confirm globalReset localClearAll noResult other reset',
  'paymentScreen.': `
    bookingDetail.address bookingDetail.confirm bookingDetail.contact bookingDetail.contactFormTitle
    bookingDetail.date bookingDetail.dateTimeFormTitle bookingDetail.email bookingDetail.merchant
    bookingDetail.miniStoreServiceDuration bookingDetail.name bookingDetail.phone bookingDetail.quantity.package
    bookingDetail.quantity.product bookingDetail.quantity.service bookingDetail.quantityFormMiniStorageTitle
    bookingDetail.quantityFormTitle bookingDetail.quantityUnit bookingDetail.serviceTimes.content
    bookingDetail.serviceTimes.title paymentSelectSection.paymentLabel
  `,
  'paymentScreenV2.': 'copied packageDealReminderContent packageDealReminderTitle purchaseDate rescheduleHeader',
  'migrateProfileScreen.': 'contentMissing',
  'profile.description.': 'noRoomForPicture tooLong',
  'profile.districtForm.': 'loading notLoaded',
  'proGalleryScreen.': `
    all homeCareMediaType.photosWithBaby homeCareMediaType.postpartumDiet homeCareMediaType.referenceLetter title
    youtube
  `,
  'reviewListingScreen.filterSection.': 'category rating sort',
  'screenV2.login.': 'pageDescription',
  'store.storeDetail.bookingSection.bookingCard.bookingForm.': `
    chooseDate date full noSchedule overlap.content overlap.rechoose overlap.till overlap.title overlap.understand
    requiredField time unit
  `,
  'storeHelper.unitLabel.': 'day month year',
  'supplier.buyCredit.': 'arrived arrivedHead checkNow comeByThemselves noBill othersSale paid',
}

export const outsideIds: ReadonlySet<string> = new Set(
  Object.entries(byBeginning).flatMap(([beginning, names]) =>
    names.trim().split(/\s+/).map(name => beginning + name)),
)
