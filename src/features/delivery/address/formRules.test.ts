import { emptyFields, type Fields, fillFromDevice, fillFromSession, validateAllFeild } from './formRules';

const pin = { latitude: 33.31521, longitude: 44.3661 };
const emptied = { building: '', apartment: '', mobileNumber: '', comment: '' };

test.each<[Partial<Fields>, object]>([
  [
    {},
    {
      street: 'delivery_details_mandotry_feild',
      building: 'delivery_details_mandotry_feild',
      mobileNumber: 'delivery_details_mandotry_feild',
    },
  ],
  [{ street: '  ', building: 'B1', mobileNumber: '7' }, { street: 'delivery_details_mandotry_feild' }],
  [{ street: 'St', building: 'B', mobileNumber: '7' }, { building: 'delivery_details_atleast_two_msg' }],
  [{ street: 'St', building: 'B1' }, { mobileNumber: 'delivery_details_mandotry_feild' }],
  [{ street: 'St', building: 'B1', mobileNumber: '7' }, {}],
])('every wrong field of %j is named', (fields, errors) => {
  expect(validateAllFeild({ ...emptyFields, ...fields })).toEqual(errors);
});

test.each([
  ['onboarding', 33.31529, { ...emptyFields, apartment: '7' }],
  ['onboarding', 33.31531, {}],
  ['home', 33.31529, emptied],
  ['home', '33.31521', { ...emptyFields, apartment: '7', comment: 'ring' }],
] as const)('the %s form and an address of the device at %s', (frame, latitude, fill) => {
  expect(fillFromDevice(frame, { ...pin, latitude, landMard: '7', comment: 'ring' }, pin)).toEqual(fill);
});

test.each([
  ['onboarding', { latitude: 1, longitude: 1 }, { ...emptyFields, street: 'St' }],
  ['home', { ...pin, latitude: '33.3152099' }, { ...emptyFields, street: 'St', comment: 'ring' }],
  ['home', { ...pin, latitude: 1 }, {}],
  ['home', { latitude: 1, longitude: 1 }, emptied],
] as const)('the %s form and a known delivery at %j', (frame, point, fill) => {
  const known = { ...point, street: 'St', deliveryInstructions: 'ring # J # R' };
  expect(fillFromSession(frame, known, pin)).toEqual(fill);
});
