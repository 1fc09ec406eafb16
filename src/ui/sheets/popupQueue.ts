import { type Popup, POPUP_MANAGE_TYPES } from '@/services/constants/app';
import { logError } from '@/services/logger';
import type { SheetHandle } from './Sheet';

type Screen = {
  isFocused: () => boolean;
  /** Draws the "STATE" popup with this key, or none. */
  draw: (key: string | null) => void;
};

const { REF, STATE } = POPUP_MANAGE_TYPES;

/** One popup of a screen at a time. The others wait, and each call sees at once what the one before it changed. */
export function createPopupQueue({ isFocused, draw }: Screen) {
  const sheets: Record<string, SheetHandle> = {};
  let current: Popup | null = null;
  let waiting: Popup[] = [];

  const showNow = (popup: Popup) => {
    if (popup.type === REF) {
      const sheet = sheets[popup.key];
      if (!sheet) return logError('popup could not be opened', popup, waiting, current);
      current = popup;
      sheet.open();
    } else if (popup.type === STATE) {
      current = popup;
      draw(popup.key);
    } else logError(`popup type ${popup.type} is not handled`);
  };

  /** Redraws pass no handle in between: an entry is replaced, never removed. */
  const bindRef = (sheet: SheetHandle | null | undefined, popup: Popup) => {
    if (sheet && popup.type === REF) sheets[popup.key] = sheet;
  };

  /** `forceOpen` interrupts the popup that is shown; it comes back afterwards. */
  const openPopup = (popup: Popup, { forceOpen = false } = {}) => {
    const canOpen = popup.type === STATE || (popup.type === REF && sheets[popup.key]);
    if (!isFocused() || !canOpen) return;
    if (!current) return showNow(popup);
    if (current.key === popup.key) return;
    if (forceOpen) {
      waiting.unshift(popup, current);
      closePopup(current);
    } else if (!waiting.includes(popup)) waiting.push(popup);
  };

  const closePopup = (
    popup: Popup,
    { emptyQueue = false, openNext = null }: { emptyQueue?: boolean; openNext?: Popup | null } = {},
  ) => {
    if (emptyQueue) waiting = [];
    if (openNext) waiting = [openNext, ...waiting.filter(({ key }) => key !== openNext.key)];
    if (popup.type === REF) sheets[popup.key]?.close();
    else if (popup.type === STATE) {
      draw(null);
      popupClosed();
    } else logError(`popup type ${popup.type} is unhandled`);
  };

  /** Every sheet calls this once it has closed, by whatever means. */
  const popupClosed = () => {
    current = null;
    const next = isFocused() ? waiting.shift() : undefined;
    if (next) showNow(next);
  };

  return { bindRef, openPopup, closePopup, popupClosed };
}
