import {OwnText} from '@/Component/texts/OwnText'

export const contentMissing = (
  <OwnText
    id="migrateProfileScreen.contentMissing"
    defaultMessage="新檔案的草稿已建立，但未能複製舊檔案的內容。請再次選擇該服務，內容便會補回到草稿中。"
    english="The new draft is there, but what the old profile says could not be copied. Choose the service again to fill the draft."
  />
)
