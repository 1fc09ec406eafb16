import type { UserSession } from '@/features/newLine/state/userSession';
import { amountDue, simTexts } from '../review/amounts';
import type { Cart, CartItem } from '../state/cart';
import type { CheckoutStatusResponse } from '../state/summary';
import { journeyWith, obstacleIn, obstacleOf, stepAfterSaving } from './decisions';
import { lineOrder } from './lineOrder';

describe('the status answer', () => {
  const fine = {
    userDetails: { phoneNo: '7701234567' },
    deliveryDetailsDTO: { storeId: 3, deliveryAllowed: true },
  };
  const pickup = {
    userDetails: { phoneNo: '7701234567', deliveryType: 'STORE_PICKUP' },
    deliveryDetailsDTO: null,
  };
  const cartError = (errorMsg: string) => ({ cartDetails: { error: true, errorMsg } });
  const noDelivery = { errorMsg: 'NON_DELIVERABLE_JOURNEY' };

  test.each<[CheckoutStatusResponse, string | undefined, string?, boolean?]>([
    [{}, undefined],
    [{ userAccountStatus: { error: true, disabled: true } }, 'failure'],
    [{ userAccountStatus: { error: true } }, undefined, 'KIVO_MNP'],
    [{ userAccountStatus: { error: true, disabled: true } }, 'accountGone', 'KIVO_MNP_QELO_SIM'],
    [cartError('USER_NOT_FOUND'), 'numberClaimed'],
    [cartError('INVALID_COUPON_CODE'), 'promoExpired'],
    [cartError('INVALID_REFERRAL_CODE'), 'referralExpired'],
    [cartError('INVALID_COUPON_CODE'), undefined, 'JOIN_QELO', true],
    [pickup, undefined],
    [{ ...pickup, currentStage: 'CONFIRM_PAYMENT' }, 'alreadyPaid'],
    [{ deliveryDetailsDTO: noDelivery }, undefined],
    [{ deliveryDetailsDTO: { ...noDelivery, error: true } }, 'failure'],
    [{ deliveryDetailsDTO: {} }, 'failure'],
    [{ deliveryDetailsDTO: null }, 'failure'],
    [{ deliveryDetailsDTO: { storeId: 3, deliveryAllowed: false } }, 'slotGone'],
    [{ userDetails: {} }, 'numberLost'],
    [{ userDetails: null }, undefined],
  ])(
    '%j stops the order for: %s',
    (...[change, obstacle, journeyType = 'JOIN_QELO', isCancelled = false]) => {
      expect(obstacleIn({ ...fine, ...change }, journeyType, isCancelled)).toBe(obstacle);
    },
  );

  test('only an unknown user is more than a failure', () => {
    const unknown = { error: '[user-details] User Not Found', status: 'NOT_FOUND' };
    expect([unknown, { ...unknown, status: 'BAD' }, 'NO_ANSWER' as const].map(obstacleOf)).toEqual([
      'accountGone',
      'failure',
      'failure',
    ]);
  });
});

const line = (
  productType: string,
  finalPrice: number | string,
  productDetail: object,
  productId = '1',
): CartItem => ({
  productType,
  productId,
  priceMrp: finalPrice,
  finalPrice,
  productDetail,
});

describe('the order', () => {
  const orderOf = (cart: Cart, journeyType = 'JOIN_QELO', deliveryType = 'HOME_DELIVERY') =>
    lineOrder({ cart, journeyType, deliveryType, userId: 'u1', email: 'a@example.com', userCancelled: null });
  const linesIn = ({ orderItems }: ReturnType<typeof orderOf>) =>
    orderItems.map(({ productDescription, productName, productValue, finalPrice, itemPrice }) => [
      productDescription,
      productName,
      productValue,
      finalPrice.dutyFreeAmount,
      finalPrice.taxIncludedAmount,
      itemPrice.unitOfMeasure,
    ]);

  test('of the fullest cart', () => {
    const items = [
      line('TOP_UP', 0, { planName: 'Top-up 0-5k' }),
      line('TOP_UP', 0, { planName: 'a second one' }),
      line(
        'ADD_ON',
        '3000',
        { planName: 'إنترنت', planName_en: 'Data', cyclePeriod: '2', cyclePeriodInterval: '30' },
        '600',
      ),
      line('ADD_ON', 5000, { planName: 'Friends' }, '630'),
      line('SIM', 10_000, { eSIM: 'true' }),
      line('PLAN', 65_000, {
        combinationId: '104',
        data: '30',
        voice: '1000',
        duration: '90',
        isLongTermPlan: true,
      }),
      line('MSISDN', '250000', { categoryName: 'GOLD', msisdnNumber: '7810000000' }),
    ];
    const order = orderOf({
      items,
      couponCode: 'SAVE20',
      promotionDiscount: 5000,
      finalPayable: 333_000.456,
      totalTax: 1000,
    });

    expect(linesIn(order)).toEqual([
      ['GOLD', 'MSISDN', '7810000000', 250_000, 250_000, 'GB'],
      ['PLAN', '30 GB data / 1,000 Mins', null, 0, 65_000, 'GB'],
      ['SIM', 'SIM', 'eSIM', 0, 10_000, null],
      ['ADD_ON', 'Data', null, 0, 3000, 'GB'],
      ['ADD_ON', 'Friends', null, 0, 5000, 'GB'],
      ['TOP_UP', 'Top-up 0-5k', null, 0, 0, 'GB'],
    ]);
    expect(order).toMatchObject({
      finalPrice: 332_000.456,
      orderTotalPrice: [
        { name: 'FINAL_PRICE', dutyFreeAmount: 250_000, taxIncludedAmount: 333_000.46 },
        { name: 'PROMOTION_DISCOUNT', dutyFreeAmount: 5000 },
      ],
    });
    expect(order.metaData).toBe(
      '{"msisdn":"7810000000","planType":"PLAN","OfferRequestArray":[' +
        '{"planType":"PLAN","CatalogItemId":"480","EndTimeRelativeOffset":"90","EndTimeRelativeOffsetUnit":"2",' +
        '"Attr":{"CombinationId":"104","ChannelId":"MobileApp","addlInfo1":"LongTerm"}},' +
        '{"CatalogItemId":"547","Attr":{"ServiceFee":65000}},' +
        '{"planType":"ADD_ON","CatalogItemId":"600","EndTimeRelativeOffset":"30","EndTimeRelativeOffsetUnit":"2","Attr":{"ChannelId":"MobileApp"}},' +
        '{"planType":"ADD_ON","CatalogItemId":"630","Attr":{"ChannelId":"MobileApp"}}]}',
    );
  });

  test('of a cart with nothing but a plan', () => {
    const order = orderOf({
      items: [line('PLAN', 3000, { data: '-2', voice: '30', duration: '7' })],
      finalPayable: 3000,
    });
    expect(linesIn(order)).toEqual([
      ['PLAN', 'Unlimited+ data / 30 Mins', null, 0, 3000, 'GB'],
      ['SIM', 'SIM', '', 0, 0, null],
    ]);
    expect(order).toMatchObject({ finalPrice: 3000, orderTotalPrice: [{ dutyFreeAmount: undefined }] });
    expect(JSON.parse(order.metaData!)).toMatchObject({
      msisdn: '',
      OfferRequestArray: [{ Attr: { addlInfo1: 'Weekly' } }],
    });
  });

  test.each([
    ['JOIN_QELO', 'HOME_DELIVERY', 'NEW_CONNECTION', 'NEW_TO_CLIENT'],
    ['KIVO_MNP', 'STORE_PICKUP', 'KIVO_MNP', 'STORE_PICKUP'],
    ['KIVO_MNP_QELO_SIM', 'STORE_PICKUP', 'KIVO_MNP', 'HAVE_A_SIM'],
  ])('of %s with %s is a %s, %s', (journeyType, deliveryType, orderType, orderSubType) => {
    expect(orderOf({}, journeyType, deliveryType)).toMatchObject({ orderType, orderSubType });
  });
});

test.each([
  [{}, 'payment'],
  [{ cart: { finalPayable: -5 } }, 'zeroPayment'],
  [{ cart: { finalPayable: null } }, 'payment'],
  [{ earlier: { state: 'PENDING', paidAmount: 10_000 } }, 'payment'],
  [{ earlier: { state: 'PENDING', paidAmount: '15000' } }, 'zeroPayment'],
  [{ earlier: { voucherUsed: true, paidAmount: 15_000 } }, 'zeroPayment'],
  [{ earlier: { state: 'FAILED', voucherUsed: true, paidAmount: 15_000 } }, 'payment'],
  [{ journeyType: 'KIVO_MNP', cart: { finalPayable: 0 } }, 'identityCheck'],
  [{ journeyType: 'KIVO_MNP', isIdentityAccepted: true }, 'payment'],
  [{ journeyType: 'KIVO_MNP_QELO_SIM' }, 'payment'],
  [{ isPlacedAgain: true, lastPaymentMode: 'CARD' }, 'acknowledgement'],
  [{ isPlacedAgain: true, lastPaymentMode: 'COD' }, 'payment'],
  [{ isPlacedAgain: true, lastPaymentMode: 'COD', deliveryType: 'HOME_DELIVERY' }, 'acknowledgement'],
])('a saved order with %j leads to %s', (change, step) => {
  const usual = {
    cart: { finalPayable: 15_000 },
    deliveryType: 'STORE_PICKUP',
    journeyType: 'JOIN_QELO',
    isPlacedAgain: false,
    isIdentityAccepted: false,
  };
  expect(stepAfterSaving({ ...usual, ...change })).toBe(step);
});

test.each<[order: UserSession['orderDetailsDTO'], cart: Cart, counts: boolean]>([
  [{ state: 'CANCELLED', finalPrice: 15_000 }, { finalPayable: 15_000 }, true],
  [{ state: 'CANCELLED', finalPrice: 15_000 }, { finalPayable: 16_000, totalTax: 1000 }, true],
  [{ state: 'CANCELLED', finalPrice: '5000' }, { finalPayable: 15_000 }, false],
  [{ state: 'CANCELLED' }, { finalPayable: 15_000 }, true],
  [{ state: 'CANCELLED', finalPrice: 10_008.8 }, { finalPayable: 11_009.68, totalTax: 1000.88 }, true],
])('that there was an order, %j, counts for a cart of %j: %s', (orderDetailsDTO, cart, counts) => {
  const session = { orderDetailsDTO, orderListSize: 1 };
  expect(journeyWith(cart, session)?.orderListSize).toBe(counts ? 1 : 0);
});

const inStore = 'eSIM (10,000 IQD to be paid at Kivo main centre)';

test.each([
  ['true', 'JOIN_QELO', 'STORE_PICKUP', '', inStore],
  ['true', 'KIVO_MNP', 'HOME_DELIVERY', '12,000 IQD', 'eSIM'],
  ['true', 'JOIN_QELO', null, '', ''],
  ['true', 'QELO_SIM', 'HOME_DELIVERY', '', inStore],
  ['false', 'QELO_SIM', null, 'Free', 'Normal SIM'],
  [undefined, 'JOIN_QELO', 'HOME_DELIVERY', '', ''],
])('the SIM with eSIM %s in %s by %s reads "%s", "%s"', (eSIM, journeyType, deliveryType, price, type) => {
  expect(simTexts(line('SIM', 12_000, { eSIM }), journeyType, deliveryType)).toEqual({ price, type });
});

test('the amount due has two decimals at most, and is never below 0', () => {
  expect([1234.5, 99.999, -0.5, null].map(finalPayable => amountDue({ finalPayable }))).toEqual([
    1234.5,
    100,
    0,
    undefined,
  ]);
});
