import { fireEvent, render, screen } from '@testing-library/react-native';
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
  const tell = (name: string, url: string, loading = true) =>
    fireEvent(screen.UNSAFE_getByType(WebView), name, {
      url,
      nativeEvent: { url, loading },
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

test('a start is told of a page that loads, not of a step within it', () => {
  const { caught, onLoadStart, tell } = show();
  // An iPhone tells of it before the page loads.
  tell('loadStart', 'https://game.example/', !isIos);
  tell('loadEnd', 'https://game.example/', false);
  // Android tells of `history.pushState` in the same way, and of no end after it.
  if (!isIos) tell('loadStart', 'https://game.example/level-2', false);
  expect(onLoadStart).toHaveBeenCalledTimes(1);
  tell('loadStart', RESULT, false);
  expect(caught).toHaveBeenCalledTimes(1);
});
