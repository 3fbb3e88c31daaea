import {requireSession, itemOf, ok, refuse, localized, paramOf} from '../kit'
import type {Call, Envelope, UserCall} from '../kit'
import {hasPrice, listOf, priceOf, stringOf} from '../prices'
import type {SavedTemplate} from '../seeds/quotes'
import {localize} from '../bilingual'
import {categoryTree} from './reference'

export const saveTemplate = ({world}: Call, template: Omit<SavedTemplate, 'id'> & {id?: string}): SavedTemplate => {
  const id = template.id ?? `T${100 + world.nextId('template')}`
  const saved = {...template, id}
  world.data.quotes.templates[id] = saved
  return saved
}

const withTemplate =
  (run: (call: UserCall, template: SavedTemplate) => Envelope) =>
  (call: UserCall): Envelope => {
    const template = itemOf(call.world.data.quotes.templates, call.params.id ?? paramOf(call, 'id'))
    return template
      ? run(call, template)
      : refuse('00121', localized(call, '找不到此報價模本。', 'This quote template no longer exists.'))
  }

const save = (call: UserCall, existing?: SavedTemplate): Envelope => {
  const {name, comment, attachments, categories, ...rest} = call.body
  if (!stringOf(name) || stringOf(name).length > 50 || !hasPrice(rest)) {
    return refuse(
      '00023',
      localized(call, '請填寫模本名稱和正確金額。', 'The template needs a name and a correct price.'),
    )
  }
  const saved = saveTemplate(call, {
    // Unknown fields are saved, too: the app has to send back all fields that a newer back end may add.
    ...rest,
    ...priceOf(rest),
    id: existing?.id,
    name: stringOf(name),
    comment: stringOf(comment),
    categories: listOf(categories),
    attachments: listOf(attachments),
  })
  return ok(localize(saved, call.locale))
}

export const templatesRoutes = requireSession({
  'GET /api/quotetemplate': ({world, locale}) => ok(localize(Object.values(world.data.quotes.templates), locale)),
  'GET /api/quotetemplate/:id': withTemplate((call, template) => ok(localize(template, call.locale))),
  'POST /api/quotetemplate': call => (call.body.id === undefined ? save(call) : withTemplate(save)(call)),
  'POST /api/quotetemplate/delete': withTemplate(({world}, {id}) => {
    delete world.data.quotes.templates[id]
    return ok()
  }),

  'GET /api/profile/category': call => {
    const labels = new Map(
      categoryTree(call)
        .flatMap(({occupations}) => occupations)
        .flatMap(({occupation, label, categories}) => [[occupation, label] as const, ...Object.entries(categories)]),
    )
    const codes = call.world.data.quotes.profileCategories
    return ok(codes.map(categoryId => ({categoryId, categoryLabel: labels.get(categoryId) ?? categoryId})))
  },
})
