import { readFileSync } from 'node:fs';
import { render, screen } from '@testing-library/react-native';
import { I18nManager, StyleSheet } from 'react-native';
import { isIos } from '@/services/device/platform';

/** How high a line of a packaged face is by itself, in shares of its letters' size. */
const lineOf = (face: string) => {
  const file = readFileSync(`assets/fonts/${face}.ttf`);
  const table = (name: string) => file.readUInt32BE(file.indexOf(name) + 8);
  const [above, below] = [4, 6].map(offset => file.readInt16BE(table('hhea') + offset));
  return (above - below) / file.readUInt16BE(table('head') + 18);
};

test('Arabic letters are whole in a low line, and stand in its middle', () => {
  jest.replaceProperty(I18nManager, 'isRTL', true);
  const { Gilroy } = require('@/theme/fonts');
  const { AppText } = require('./AppText');
  const given = { fontFamily: Gilroy.Black, fontSize: 21, lineHeight: 21, marginVertical: 5 };
  render(<AppText style={given}>60</AppText>);

  const {
    paddingTop = 0,
    marginTop = 5,
    marginBottom = 5,
  } = StyleSheet.flatten(screen.getByText('60').props.style);
  const missing = lineOf(given.fontFamily) * 21 - 21;
  // An iPhone takes it all from above the letters and draws nothing outside of the text, Android takes half.
  const cut = isIos ? missing - paddingTop : 0;
  const top = isIos ? marginTop + paddingTop - missing : marginTop - missing / 2;
  expect(cut).toBeLessThan(0.5);
  expect(top).toBeCloseTo(5 - missing / 2, 0);
  expect(marginTop + paddingTop + marginBottom).toBe(10);
});
