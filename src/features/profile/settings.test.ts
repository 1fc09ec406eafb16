import { ASSET_EXCHANGE, FRIENDS_FAMILY_SETTINGS, SIM_SWAP } from '@/services/routes';
import { settings } from '@/services/settings';
import { addressToSave, formAddress, formOf, withMapAnswer } from './address/addressForm';
import * as email from './email/emailForm';
import { checkForDeepLink, deliveryTime } from './inbox/messages';
import { type Line, type MenuRow, menuRows } from './menu/rows';
import { simSwapTarget } from './menu/simSwapTarget';
import { decodeName, encodeName } from './state/displayName';

describe('the menu', () => {
  const line: Line = {
    profile: { activationStatus: 'ACTIVATED' },
    kyc: null,
    isPlanValid: true,
    mayExchange: false,
    areFriendsOnOffer: false,
    friends: { active: false, availableTokens: 0 },
  };

  /** How the rows stand that have a condition. */
  const rowsOf = (change: Partial<Line>) => {
    const shown = new Map(menuRows({ ...line, ...change }).map(row => [row.route, row.settingEnabled]));
    const stateOf = (route: MenuRow['route']) =>
      shown.has(route) ? (shown.get(route) ? 'open' : 'closed') : 'absent';
    return [stateOf(SIM_SWAP), stateOf(ASSET_EXCHANGE), stateOf(FRIENDS_FAMILY_SETTINGS)].join(' ');
  };

  test.each<[Partial<Line>, string]>([
    [{}, 'open absent absent'],
    [{ mayExchange: true, areFriendsOnOffer: true }, 'open open open'],
    [{ friends: { active: true, availableTokens: 0 }, isPlanValid: false }, 'open absent closed'],
    [{ friends: { active: true, availableTokens: 0 }, areFriendsOnOffer: undefined }, 'open absent absent'],
    [{ friends: null, areFriendsOnOffer: true }, 'open absent absent'],
    [{ kyc: { kyc1Status: 'REJECTED' } }, 'closed absent absent'],
    [{ profile: { activationStatus: 'INACTIVE' } }, 'closed absent absent'],
  ])('with %j has a new SIM, the exchange and the friends %s', (change, rows) =>
    expect(rowsOf(change)).toBe(rows),
  );

  test.each([
    ['NEW', 'SIM_SWAP', 'PENDING', '7', undefined],
    ['NEW', 'ACTIVATED', 'PENDING', '8', 'PENDING_SIM_SWAP_DELIVERY_ACCEPTANCE_SCREEN'],
    ['NEW', 'ACTIVATED', 'DELIVERED', '8', undefined],
    ['SIM_SWAP', 'ACTIVATED', 'DELIVERED', '7', undefined],
    ['SIM_SWAP', 'KYC_FAILED_SIM_SWAP', 'DELIVERED', '7', 'ACTIVATION_ERROR_SCREEN'],
    ['SIM_SWAP', 'SIM_SWAP', 'OUT_FOR_DELIVERY', '7', 'DELIVERY_TRACKING_ROUTE'],
    [undefined, 'SIM_SWAP', 'OUT_FOR_DELIVERY', '7', 'DELIVERY_TRACKING_ROUTE'],
    ['SIM_SWAP', 'SIM_SWAP', 'DELIVERED', '7', 'POLLING_SCREEN'],
    ['SIM_SWAP', 'SIM_SWAP', 'CANCELLED', '7', undefined],
  ])(
    'leads a request %s of a line %s, delivery %s for order %s, to %s',
    (requestType, activationStatus, status, merchantOrderId, screen) => {
      const deliveryDetailsDTO = { status, merchantOrderId, vendorAddressId: '1' };
      const profile = { activationStatus, deliveryDetailsDTO, order: { orderNumber: '7' } };
      expect(simSwapTarget(profile, { requestType })?.screen).toBe(screen);
    },
  );

  test('lets a new SIM be ordered while a courier comes for the documents', () => {
    const visit = { orderType: 'KYC', status: 'PENDING', merchantOrderId: '8', vendorAddressId: '1' };
    const profile = { activationStatus: 'ACTIVATED', deliveryDetailsDTO: visit, order: { orderNumber: '7' } };
    expect(simSwapTarget(profile, { requestType: 'NEW' })).toBeUndefined();
  });
});

test.each([
  ['Sara Ali', 'Sara%20Ali'],
  ['س&ع', '%D8%B3&%D8%B9'],
  ['100%', '100%25'],
])('the name %s travels as %s', (typed, sent) => {
  expect(encodeName(typed)).toBe(sent);
  expect([decodeName(sent), decodeName(typed)]).toEqual([typed, typed]);
});

describe('the form for a new e-mail address', () => {
  const fillIn = (address: string, confirmation: string) => {
    const first = email.leaveAddress(email.typeAddress(email.emptyForm, address), 'old@example.com');
    return email.leaveConfirmation(email.typeConfirmation(first, confirmation));
  };

  test.each([
    ['new@example', '', { addressError: 'email_settings_errorText_format', canSubmit: false }],
    [
      'OLD@example.com',
      'OLD@example.com',
      { addressError: 'email_settings_email_not_new', canSubmit: false },
    ],
    ['new@example.com', 'other@example.com', { isMismatch: true, canSubmit: false }],
    ['new@example.com', 'NEW@example.com', { addressError: undefined, isMismatch: false, canSubmit: true }],
    ['new@example.com ', '\u200fnew@example.com', { address: 'new@example.com', canSubmit: true }],
  ])('%s and %s give %j', (address, confirmation, form) =>
    expect(fillIn(address, confirmation)).toMatchObject(form),
  );

  test('an address in use stays refused until it is edited', () => {
    const taken = email.leaveAddress(email.markInUse(fillIn('a@example.com', 'a@example.com')), '');
    expect(taken).toMatchObject({ addressError: 'email_settings_email_already_exists', canSubmit: false });
    expect(email.leaveAddress(email.typeAddress(taken, 'b@example.com'), '')).toMatchObject({
      addressError: undefined,
      isMismatch: true,
    });
  });
});

const site = settings.productSite;

test.each([
  [{ deeplink: `${site}/stats` }, `${site}/stats`],
  [JSON.stringify({ deeplink: `${site}/topup` }), `${site}/topup`],
  [{ deeplink: `${site}/dl/topup` }, undefined],
  [{ deeplink: `${site}/topup?amount=5` }, undefined],
  [{ deeplink: 'https://elsewhere.example/topup' }, undefined],
  ['no JSON', undefined],
  ['null', undefined],
  [null, undefined],
])('a message with the data %j leads to %s', (data, link) => expect(checkForDeepLink({ data })).toBe(link));

test.each([
  ['2024-03-05T14:07:00', '05 Mar 2024 | 2:07 pm'],
  [undefined, ''],
  ['soon', ''],
])('a message of %p is dated "%s"', (deliveryTimestamp, text) => {
  expect(deliveryTime({ deliveryTimestamp })).toBe(text);
});

describe('the postal address', () => {
  const stored = {
    apartment: ' ',
    building: '12 ',
    street: 'Al-Rasheed',
    province: 'Karkh',
    city: 'Baghdad',
    country: 'Iraq',
  };
  const parts = { street: 'Corniche', province: '', city: 'Basra', zip: '61001', country: 'Kuwait' };
  const point = { latitude: 30.5, longitude: 47.8 };

  test('reads as one line', () => expect(formAddress(stored)).toBe('12, Al-Rasheed, Karkh, Baghdad, Iraq'));

  test.each([
    [
      parts,
      point,
      {
        street: 'Corniche',
        building: '',
        province: '',
        city: 'Basra',
        country: 'Iraq',
        latitude: '30.5',
      },
    ],
    [undefined, point, { street: '', province: '', city: '', country: 'Iraq', longitude: '47.8' }],
    [undefined, undefined, { street: 'Al-Rasheed', latitude: undefined, longitude: undefined }],
  ])('after the map gave %j at %j saves %j', (addressCurrent, markerCoordinatesCurrent, saved) => {
    const answer = { addressCurrent, markerCoordinatesCurrent, formattedAddressCurrent: undefined };
    expect(addressToSave(withMapAnswer(formOf(stored), answer))).toMatchObject(saved);
  });
});
