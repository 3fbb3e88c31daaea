import {cutOf, fittedSizeOf, minScaleOf} from './cropGeometry'

const size = (width: number, height = width) => ({width, height})

test.each([
  [size(1000, 800), 1, [0, 0], [134, 34], 732],
  [size(1000, 800), 1, [100, 0], [0, 34], 732],
  [size(1000, 800), 2, [0, 0], [317, 217], 366],
  [size(800, 1000), 1, [-40, 0], [119, 134], 732],
  [size(600), 1, [0, 0], [25, 25], 549],
])(
  'a picture of %j at scale %d, moved by %j, is cropped to the square at %j',
  (srcSize, scale, [positionX = 0, positionY = 0], [x, y], side) => {
    const fittedSize = fittedSizeOf(srcSize, 375)
    expect(
      cutOf({positionX, positionY, scale, srcSize, fittedSize, cropAreaSize: size(343), cropSize: size(300)}),
    ).toEqual({offset: {x, y}, size: size(side), displaySize: size(300)})
  },
)

test.each([
  ['a smaller square', size(343), size(800, 1000), 1],
  ['a taller area', size(200, 400), size(1000, 800), 1.1],
  ['a wide area', size(375, 100), size(1000, 800), 1],
])('at the smallest scale the picture still fills %s', (_, area, source, scale) => {
  expect(minScaleOf(area, source, fittedSizeOf(source, 375))).toBe(scale)
})
