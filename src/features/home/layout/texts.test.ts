import { readRoute } from '@/services/device/links/readRoute';
import { settings } from '@/services/settings';
import { getLeftOfTotalText } from '../addOns/balanceText';
import { getGBMBText, getMinsAndSeconds, getRemainingAmount, getShare, getVoiceLeft } from '../plan/amounts';

test.each([
  [getMinsAndSeconds(12.5), '12m 30s'],
  [getMinsAndSeconds(0.75), '45s'],
  [getMinsAndSeconds(100), '100m 0s'],
  [getMinsAndSeconds(getVoiceLeft('-30.5')), '30m 30s'],
  [getMinsAndSeconds(getVoiceLeft(0.01)), '0s'],
  [getGBMBText(700), '0.68GB'],
  [getGBMBText(2048), '2GB'],
  [getGBMBText(getRemainingAmount(50.2, true)), '51MB'],
  [getGBMBText(getRemainingAmount(0.3, true)), '0MB'],
  [getGBMBText(getRemainingAmount(1536.72, true)), '1.5GB'],
  [getLeftOfTotalText({ className: 'Data', consumed: '1536', total: '2048' }), '1.5GB out of 2GB'],
  [getLeftOfTotalText({ className: 'Data', consumed: '50', total: '80' }), '50MB out of 80MB'],
  [getLeftOfTotalText({ className: 'Voice', consumed: '30.5', total: '60' }), '30.5 out of 60m'],
  [getLeftOfTotalText({ className: 'Voice', consumed: '30.5', total: '60' }, true), '30 out of 60m'],
  [getLeftOfTotalText({ className: 'Other', consumed: '1', total: '2' }), ''],
])('%s is written %s', (text, expected) => expect(text).toBe(expected));

test('a ring is full at most', () => {
  expect([getShare(25, 20), getShare(1, 0), getShare(3, 5)]).toEqual([100, 0, 60]);
});

test.each([
  ['tazu://topup', 'topup'],
  [`${settings.productSite}/dl/topup`, 'topup'],
  [`${settings.productSite}/stats`, 'stats'],
  ['https://elsewhere.example.com/topup', undefined],
])('%s leads to %s', (link, route) => expect(readRoute(link)).toBe(route));
