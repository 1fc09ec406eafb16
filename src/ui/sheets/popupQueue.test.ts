import { POPUPS } from '@/services/constants/app';
import { createPopupQueue } from './popupQueue';

const { FFHowTo: A, FFPromo: B, FFConfirm: C, BundleOfferPromo: element } = POPUPS;

/** A screen whose sheets close at once, and that remembers what it showed. */
const openScreen = () => {
  const screen = { isFocused: true, shown: [] as string[] };
  const queue = createPopupQueue({
    isFocused: () => screen.isFocused,
    draw: key => key && screen.shown.push(key),
  });
  for (const popup of [A, B, C]) {
    const sheet = { open: () => void screen.shown.push(popup.key), close: () => queue.popupClosed() };
    queue.bindRef(sheet, popup);
    queue.bindRef(null, popup);
  }
  return { screen, ...queue };
};

type Screen = ReturnType<typeof openScreen>;

const roads: [string, (screen: Screen) => void, string][] = [
  [
    'one after the other, each once',
    ({ openPopup, closePopup }) => {
      for (const popup of [A, B, element, B, A]) openPopup(popup);
      for (const popup of [A, B, element]) closePopup(popup);
    },
    'FFHowTo FFPromo BundleOfferPromo',
  ],
  [
    'a forced popup interrupts, and the interrupted one comes back before the rest',
    ({ openPopup, closePopup }) => {
      for (const popup of [A, C]) openPopup(popup);
      openPopup(B, { forceOpen: true });
      for (const popup of [B, A]) closePopup(popup);
    },
    'FFHowTo FFPromo FFHowTo FFConfirm',
  ],
  [
    'an emptied queue shows nothing more',
    ({ openPopup, closePopup }) => {
      for (const popup of [A, B, C]) openPopup(popup);
      closePopup(A, { emptyQueue: true });
    },
    'FFHowTo',
  ],
  [
    'the one to follow comes first, and only once',
    ({ openPopup, closePopup }) => {
      for (const popup of [A, B, C]) openPopup(popup);
      closePopup(A, { openNext: C });
      for (const popup of [C, B]) closePopup(popup);
    },
    'FFHowTo FFConfirm FFPromo',
  ],
  [
    'a covered screen drops requests and keeps those that wait',
    ({ screen, openPopup, closePopup }) => {
      for (const popup of [A, B]) openPopup(popup);
      screen.isFocused = false;
      openPopup(C);
      closePopup(A);
      screen.isFocused = true;
      openPopup(C);
      closePopup(C);
    },
    'FFHowTo FFConfirm FFPromo',
  ],
];

test.each(roads)('%s', (_, walk, shown) => {
  const screen = openScreen();
  walk(screen);
  expect(screen.screen.shown.join(' ')).toBe(shown);
});
