import {checkCategoryInOccupations, filterSubverticals} from './subverticals'

describe('when only some services are allowed', () => {
  const occupation = (id: string, ...codes: string[]) => ({
    occupation: id,
    label: id,
    categories: Object.fromEntries(codes.map(code => [code, code])),
  })
  const all = [
    {
      subVertical: 'Education',
      label: '學習進修',
      occupations: [occupation('O_ACA', 'LAMA', 'LAPH'), occupation('O_LAN', 'LLJA', 'LLRU')],
    },
    {subVertical: 'Home', label: '家居', occupations: [occupation('O_MOV', 'HMOV')]},
  ]
  const codesOf = (allowed?: string[]) =>
    filterSubverticals(all, allowed).map(({occupations}) => occupations.map(({categories}) => Object.keys(categories)))

  test.each([
    [['LAMA', 'LLJA'], [[['LAMA'], ['LLJA']]]],
    [['O_LAN'], [[['LLJA', 'LLRU']]]],
    [
      ['XXXX'],
      [
        [
          ['LAMA', 'LAPH'],
          ['LLJA', 'LLRU'],
        ],
        [['HMOV']],
      ],
    ],
    [
      undefined,
      [
        [
          ['LAMA', 'LAPH'],
          ['LLJA', 'LLRU'],
        ],
        [['HMOV']],
      ],
    ],
  ])('the allowed codes %j leave %j', (allowed, left) => {
    expect(codesOf(allowed)).toEqual(left)
  })

  test('only an allowed category is found', () => {
    const [education] = filterSubverticals(all, ['LAMA'])
    expect(checkCategoryInOccupations(education!.occupations, 'LAMA')).toBe(true)
    expect(checkCategoryInOccupations(education!.occupations, 'LAPH')).toBe(false)
  })
})
