/** Texts that several sign-in screens share. */
export const loginMessages = {
  pageHeader: {id: 'screenV2.login.pageHeader', defaultMessage: '登入或開設帳戶'},
  phoneTitle: {id: 'screenV2.login.phoneTitle', defaultMessage: '電話號碼'},
  emailTitle: {id: 'screenV2.login.emailTitle', defaultMessage: '電郵'},
  loginLabel: {id: 'screenV2.login.loginLabel', defaultMessage: '登入'},
  forgetPassword: {id: 'screenV2.login.forgetPassword', defaultMessage: '忘記密碼'},
  password: {id: 'screenV2.login.password', defaultMessage: '密碼'},
  passwordPlaceholder: {id: 'screenV2.login.passwordPlaceholder', defaultMessage: '輸入密碼'},
  passwordHint: {id: 'screenV2.login.passwordHint', defaultMessage: '密碼長度最少{length}個字元'},
  confirmPassword: {id: 'screenV2.login.confirmPassword', defaultMessage: '再次確認密碼'},
  confirmPasswordPlaceholder: {id: 'screenV2.login.confirmPasswordPlaceholder', defaultMessage: '再次輸入密碼'},
  confirmPasswordNotMatch: {id: 'screenV2.login.confirmPasswordNotMatch', defaultMessage: '密碼不一致'},
  emailHasRegistered: {id: 'screenV2.login.emailHasRegistered', defaultMessage: '電郵已註冊'},
  confirm: {id: 'screenV2.login.confirm', defaultMessage: '確認'},
  skip: {id: 'screenV2.login.skip', defaultMessage: '略過'},
  nextStep: {id: 'screenV2.login.nextStep', defaultMessage: '下一步'},
}
