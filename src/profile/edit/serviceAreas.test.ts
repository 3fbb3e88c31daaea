import {serviceAreasOf} from './serviceAreas'

const store = {city51: [104]}

test.each([
  ['everything', {districts: store, serviceDistricts: {city52: [52], city53: [601, 603]}, remote: true}, undefined,
    {serviceDistricts: [52, 601, 603], districts: [104], travelTypes: ['TOCUSTOMER', 'TOPROVIDER', 'REMOTE']}],
  ['the shop alone', {districts: store}, undefined, {serviceDistricts: [], remote: false, travelTypes: ['TOPROVIDER']}],
  ['districts that the form could not show', {districts: store}, [601], {serviceDistricts: [601], travelTypes: ['TOCUSTOMER', 'TOPROVIDER']}],
])('the ways of serving follow from %s', (_, values, unseen, saved) => {
  expect(serviceAreasOf(values, unseen)).toMatchObject(saved)
})
