import type {RootState} from '@/core'

export const selectTemplates = (state: RootState) => state.quoteTemplate.quoteTemplateList
export const selectTemplatesLoading = (state: RootState) => state.quoteTemplate.fetchingQuoteTemplates
export const selectTemplatesStatus = (state: RootState) => state.quoteTemplate.quoteTemplatesStatus
export const selectTemplate = (state: RootState) => state.quoteTemplate.quoteTemplateDetail
export const selectTemplateLoading = (state: RootState) => state.quoteTemplate.fetchingTemplateDetail
export const selectHasTemplateFailed = (state: RootState) => state.quoteTemplate.templateDetailFailed
export const selectTemplateCategories = (state: RootState) => state.quoteTemplate.quoteTemplateCategories

export const selectIsSaving = (state: RootState) => state.quoteTemplate.updatingTemplateDetail
export const selectIsSaved = (state: RootState) => state.quoteTemplate.updatedTemplateDetail
export const selectSaveError = (state: RootState) => state.quoteTemplate.updateTemplateDetailError
export const selectUnansweredTemplate = (state: RootState) => state.quoteTemplate.unansweredTemplate
export const selectIsDeleting = (state: RootState) => state.quoteTemplate.deletingTemplate
export const selectIsDeleted = (state: RootState) => state.quoteTemplate.deletedTemplate
export const selectDeleteError = (state: RootState) => state.quoteTemplate.deleteTemplatelError
