import { cssDialogButton, cssFont } from '@/theme/cssFont';
import { onBackKey } from './backKey';
import { type AlertButton, countOpen } from './openAlerts';

/** The browser's own dialogs can't name their buttons, so this is one of the page. */
export const showAlert = (title: string, message: string, buttons: AlertButton[]) => {
  const dialog = document.createElement('dialog');
  dialog.setAttribute('role', 'alertdialog');
  dialog.setAttribute('aria-label', title);
  dialog.style.cssText = `max-width:min(280px,100vw - 72px);border:0;border-radius:14px;padding:20px;font:${cssFont(15)};text-align:center;margin:auto`;

  // As on a phone, the back key does not reach the screen behind it.
  const releaseBackKey = onBackKey(
    () => {
      answerSafely?.();
      return true;
    },
    { isDialog: true },
  );

  const add = (tag: string, text: string, style: string) => {
    const element = document.createElement(tag);
    element.textContent = text;
    element.style.cssText = style;
    dialog.append(element);
    return element;
  };

  add('strong', title, 'display:block;font-size:17px;margin-bottom:8px');
  add('p', message, 'margin:0 0 16px');
  // Not a click on its button: a browser's back button passes over what a click without a finger puts into the history.
  let answerSafely: (() => void) | undefined;
  countOpen(buttons).forEach(({ text, onPress, isSafe }) => {
    const button = add('button', text, cssDialogButton());
    const answer = () => {
      dialog.remove();
      releaseBackKey();
      onPress();
    };
    button.onclick = answer;
    if (isSafe) answerSafely = answer;
  });

  dialog.oncancel = event => event.preventDefault();
  // A browser closes it at the second Escape all the same, and no button would ever have answered.
  dialog.onclose = () => dialog.isConnected && dialog.showModal();
  document.body.append(dialog);
  dialog.showModal();
};
