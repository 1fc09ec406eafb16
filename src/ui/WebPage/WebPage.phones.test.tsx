import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { WebView } from 'react-native-webview';
import { isIos } from '@/services/device/platform';
import { WebPage } from '.';

const RESULT = 'gatewaysdk://3dsecure?acsResult=1';

const show = () => {
  const [caught, onError, onLoadStart] = [jest.fn(), jest.fn(), jest.fn()];
  const shouldLoad = (address: string) => {
    if (address === RESULT) caught();
    return address !== RESULT;
  };
  render(<WebPage html="<p>Bank</p>" shouldLoad={shouldLoad} onError={onError} onLoadStart={onLoadStart} />);
  const tell = (name: string, url: string, progress = 0, navigationType = 'click') =>
    fireEvent(screen.UNSAFE_getByType(WebView), name, {
      url,
      nativeEvent: { url, progress, navigationType },
      preventDefault() {},
    });
  return { caught, onError, onLoadStart, tell };
};

test.each([[['shouldStartLoadWithRequest', 'loadStart', 'error']], [['loadStart']], [['error']]])(
  'an address is caught once, and is no error, when the phone tells of it by %j',
  events => {
    const { caught, onError, tell } = show();
    events.forEach(name => tell(name, RESULT));
    expect(caught).toHaveBeenCalledTimes(1);
    expect(onError).not.toHaveBeenCalled();
  },
);

test('another page that fails is an error with its address', () => {
  const { onError, tell } = show();
  tell('error', 'https://bank.example/code');
  expect(onError).toHaveBeenCalledWith({ url: 'https://bank.example/code' });
});

test('a start is told of each page that loads, not of a step within it', () => {
  const { caught, onLoadStart, tell } = show();
  tell('loadStart', 'https://game.example/#intro');
  if (isIos) {
    tell('loadEnd', 'https://game.example/#intro');
    tell('loadStart', 'https://game.example/#level-2');
    tell('loadStart', 'https://game.example/#', 0, 'formsubmit');
  } else {
    // A second page takes the place of the first, half of which was there. Then comes a `history.pushState`.
    for (const progress of [0.1, 0.5, 0.1, 0.7, 1]) tell('loadProgress', 'https://game.example/', progress);
    tell('loadStart', 'https://game.example/level-2');
  }
  expect(onLoadStart).toHaveBeenCalledTimes(2);
  tell('loadStart', RESULT);
  expect(caught).toHaveBeenCalledTimes(1);
});

test('a page that the phone has ended is an error, and without anybody to tell it is drawn anew', () => {
  const name = isIos ? 'contentProcessDidTerminate' : 'renderProcessGone';
  const { onError, tell } = show();
  tell(name, '');
  expect(onError).toHaveBeenCalledTimes(1);

  render(<WebPage url="https://shop.example/" />);
  const drawn = new Set<object>();
  for (let deaths = 0; deaths < 9; deaths++) {
    drawn.add(screen.UNSAFE_getByType(WebView));
    fireEvent(screen.UNSAFE_getByType(WebView), name);
  }
  // One that is too big for the phone is given up.
  expect(drawn.size).toBe(4);
});

test("a link to another app, such as the bank's, opens that app, and without it leads to the page in its place", async () => {
  const openURL = jest
    .spyOn(Linking, 'openURL')
    .mockResolvedValueOnce(undefined)
    // As for a link that names an app without an address.
    .mockImplementation(() => {
      throw new Error();
    });
  const [injectJavaScript, onAppOpened] = [jest.fn(), jest.fn()];
  render(<WebPage url="https://shop.example/" onAppOpened={onAppOpened} />);
  const { ref, onShouldStartLoadWithRequest: ask, originWhitelist } = screen.UNSAFE_getByType(WebView).props;
  ref.current = { injectJavaScript };
  // Otherwise the kit would not ask about such a link.
  expect(originWhitelist).toEqual(['*']);
  expect(['https://bank.example/', 'about:srcdoc'].map(url => ask({ url }))).toEqual([true, true]);
  expect(openURL).not.toHaveBeenCalled();

  const link = 'intent://pay#Intent;scheme=bank;S.browser_fallback_url=https%3A%2F%2Fbank.example;end';
  for (const tries of [1, 2]) {
    expect(ask({ url: link })).toBe(false);
    // Android waits for that answer, but not for long.
    expect(openURL).toHaveBeenCalledTimes(tries - 1);
    await act(async () => {});
    expect(openURL).toHaveBeenLastCalledWith('bank://pay');
    expect(onAppOpened).toHaveBeenCalledTimes(1);
    expect(injectJavaScript).toHaveBeenCalledTimes(tries - 1);
  }
  expect(injectJavaScript).toHaveBeenCalledWith(
    'location.href = decodeURIComponent("https%3A%2F%2Fbank.example")',
  );

  // A busy phone: Android has gone ahead, and the link fails as a page before that app is there.
  fireEvent(screen.UNSAFE_getByType(WebView), 'error', { nativeEvent: { url: 'bank://pay' } });
  expect(onAppOpened).toHaveBeenCalledTimes(2);
});

test('a page does not learn where the phone is, which Android tells unless the app forbids it', () => {
  render(<WebPage url="https://shop.example/" />);
  expect(screen.UNSAFE_getByType(WebView).props.geolocationEnabled).toBe(false);
});
