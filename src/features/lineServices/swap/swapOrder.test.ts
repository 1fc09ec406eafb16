import {
  createOrderPayloadSimSwap,
  isApiResponseFaultyAsPerExpectation,
  isEnough,
  simPriceOf,
} from './swapOrder';

test.each([
  ['SIM', 'COD', 'SIM'],
  ['ESIM', 'TOPUP', 'eSIM'],
] as const)('the order of a %s, paid by %s', (kind, paymentMode, productValue) => {
  const amounts = { dutyFreeAmount: 5000, taxIncludedAmount: 5000 };
  expect(createOrderPayloadSimSwap({ kind, price: 5000, paymentMode }, 'ali@example.com')).toMatchObject({
    email: 'ali@example.com',
    finalPrice: 5000,
    orderType: 'SIM_SWAP',
    orderSubType: 'SIM_SWAP',
    paymentMode,
    orderTotalPrice: [{ ...amounts, name: 'FINAL_PRICE', unitOfMeasure: null }],
    orderItems: [
      {
        productDescription: 'SIM_SWAP',
        productName: 'SIM_DETAILS',
        productValue,
        finalPrice: { ...amounts, unitOfMeasure: null },
        itemPrice: { ...amounts, unitOfMeasure: 'GB' },
      },
    ],
  });
});

test('only a chosen kind with a price has one, and fractions of a dinar do not count', () => {
  const prices = [
    { code: 'simswap', price: 0 },
    { code: 'simswap', price: 7 },
    { code: 'esimswap', price: null },
  ];
  expect([simPriceOf('SIM', prices), simPriceOf('ESIM', prices), simPriceOf(null, prices)]).toEqual([
    0,
    undefined,
    undefined,
  ]);
  expect([isEnough(1999.9, 2000), isEnough(2000, 2000.5)]).toEqual([false, true]);
});

test.each([
  [{ merchantOrderId: '7', vendorAddressId: 'a' }, '7', false],
  [{ merchantOrderId: '7', vendorAddressId: null }, '7', true],
  [{ merchantOrderId: null, vendorAddressId: 'a' }, undefined, true],
  [{ merchantOrderId: '6', vendorAddressId: 'a' }, '7', true],
  [{ merchantOrderId: 7, vendorAddressId: 'a' }, '7', true],
  [{ merchantOrderId: '6', vendorAddressId: 'a' }, undefined, false],
  [{}, '7', false],
])('the delivery %j and the order %p: ask again, %p', (answer, orderNumber, isFaulty) => {
  expect(isApiResponseFaultyAsPerExpectation(answer, orderNumber)).toBe(isFaulty);
});
