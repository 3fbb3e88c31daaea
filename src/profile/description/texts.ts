export const tooLong = {
  id: 'profile.description.tooLong', defaultMessage: '字數過多，請刪減', english: 'Too long, please shorten it',
}
export const noRoomForPicture = {
  id: 'profile.description.noRoomForPicture',
  defaultMessage: '自我介紹已達字數上限，請先刪減文字，再加入圖片。',
  english: 'Your introduction has no room left. Shorten it first, then add the picture.',
}
