export const reviewMessages = {
  allCategories: {id: 'commonViewV2.review.allCategories', defaultMessage: '類別'},
  allReviewHeader: {id: 'commonViewV2.review.allReviewHeader', defaultMessage: '用戶評價'},
  dayBefore: {id: 'commonViewV2.review.dayBefore', defaultMessage: '{number}日前'},
  oneWeekBefore: {id: 'commonViewV2.review.oneWeekBefore', defaultMessage: '一週前'},
  readMore: {id: 'commonViewV2.review.readMore', defaultMessage: '繼續閱讀'},
  reviewListEmptySectionButtonLabel: {
    id: 'commonViewV2.review.reviewList.emptySection.buttonLabel', defaultMessage: '重設所有篩選設定',
  },
  reviewListEmptySectionContent: {
    id: 'commonViewV2.review.reviewList.emptySection.content', defaultMessage: '暫無相關的評價',
  },
  reviewServiceTitle: {id: 'commonViewV2.review.reviewServiceTitle', defaultMessage: '購買項目：'},
  reviewTimes: {id: 'commonViewV2.review.reviewTimes', defaultMessage: '{total}則評價'},
  theLatestRelease: {id: 'commonViewV2.review.theLatestRelease', defaultMessage: '最新發佈'},
  totalRate: {id: 'commonViewV2.review.totalRate', defaultMessage: '總評分'},
  viewAll: {id: 'commonViewV2.review.viewAll', defaultMessage: '查看全部'},
  viewTotalReview: {id: 'commonViewV2.review.viewTotalReview', defaultMessage: '查看全部{total}則評價'},
  apply: {id: 'merchantFilter.apply', defaultMessage: '套用', english: 'Apply'},
  categories: {id: 'reviewListingScreen.filterSection.category', defaultMessage: '類別', english: 'Categories'},
  localClearAll: {id: 'merchantFilter.localClearAll', defaultMessage: '重設', english: 'Reset'},
  sort: {id: 'reviewListingScreen.filterSection.sort', defaultMessage: '排序', english: 'Sort'},
}
