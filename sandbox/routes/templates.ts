import {forUsers, itemOf, ok, refuse, say, text} from '../kit'
import type {Call, Envelope, UserCall} from '../kit'
import {hasPrice, listOf, priceOf, wordsOf} from '../prices'
import type {SavedTemplate} from '../seeds/quotes'
import {speak} from '../words'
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
    const template = itemOf(call.world.data.quotes.templates, call.params.id ?? text(call, 'id'))
    return template
      ? run(call, template)
      : refuse('00121', say(call, '找不到此報價模本。', 'This quote template no longer exists.'))
  }

const save = (call: UserCall, known?: SavedTemplate): Envelope => {
  const {name, comment, attachments, categories, ...rest} = call.body
  if (!wordsOf(name) || wordsOf(name).length > 50 || !hasPrice(rest)) {
    return refuse('00023', say(call, '請填寫模本名稱和正確金額。', 'The template needs a name and a correct price.'))
  }
  const saved = saveTemplate(call, {
    // Fields of a newer back end come back as they left.
    ...rest,
    ...priceOf(rest),
    id: known?.id,
    name: wordsOf(name),
    comment: wordsOf(comment),
    categories: listOf(categories),
    attachments: listOf(attachments),
  })
  return ok(speak(saved, call.locale))
}

export const templatesRoutes = forUsers({
  'GET /api/quotetemplate': ({world, locale}) => ok(speak(Object.values(world.data.quotes.templates), locale)),
  'GET /api/quotetemplate/:id': withTemplate((call, template) => ok(speak(template, call.locale))),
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
