import { Alert, type AlertButton, AppState } from 'react-native';
import { showAlert } from './alert';
import { isIos } from './platform';

/** Android has room for one alert, and forgets those that are asked for while another app is in front. */
const playPhone = () => {
  const open: { title?: string | null; buttons: AlertButton[]; onDismiss?: () => void }[] = [];
  jest.spyOn(Alert, 'alert').mockImplementation((title, _message, buttons = [], options = {}) => {
    if (!isIos && AppState.currentState === 'background') return;
    const former = isIos ? undefined : open.pop();
    open.push({ title, buttons, onDismiss: options.onDismiss });
    former?.onDismiss?.();
  });
  return {
    titles: () => open.map(({ title }) => title),
    press: () => open.pop()!.buttons[0].onPress!(),
    goBack: () => open.pop()!.onDismiss?.(),
  };
};

const ask = (title: string) =>
  new Promise<void>(resolve => showAlert(title, '', [{ text: 'OK', onPress: resolve }]));

test('an alert that makes room for another one comes back after it', async () => {
  const phone = playPhone();
  const answers = [ask('update the app'), ask('the payment is unconfirmed')];
  phone.press();
  phone.press();
  await Promise.all(answers);
  expect(phone.titles()).toEqual([]);
});

test('the back key of Android gives the safe answer, and a later alert gives none', async () => {
  const phone = playPhone();
  const answer = new Promise<string>(resolve =>
    showAlert('pay again?', '', [
      { text: 'Wait', onPress: () => resolve('waits'), isSafe: true },
      { text: 'Pay again', onPress: () => resolve('pays') },
    ]),
  );
  ask('update the app');
  phone.press();
  expect(phone.titles()).toEqual(['pay again?']);
  (isIos ? phone.press : phone.goBack)();
  expect(await answer).toBe('waits');
});

test('an alert waits while the user is in another app', () => {
  const phone = playPhone();
  const follow = jest.spyOn(AppState, 'addEventListener');
  Object.assign(AppState, { currentState: 'background' });
  ask('the payment is unconfirmed');
  Object.assign(AppState, { currentState: 'active' });
  follow.mock.calls.forEach(([, tell]) => tell('active'));
  expect(phone.titles()).toEqual(['the payment is unconfirmed']);
});
