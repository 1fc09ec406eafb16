import { fireEvent, render, screen } from '@testing-library/react-native';
import { WebView } from 'react-native-webview';
import { WebPage } from '.';

const RESULT = 'gatewaysdk://3dsecure?acsResult=1';

const show = () => {
  const [caught, onError] = [jest.fn(), jest.fn()];
  const shouldLoad = (address: string) => {
    if (address === RESULT) caught();
    return address !== RESULT;
  };
  render(<WebPage html="<p>Bank</p>" shouldLoad={shouldLoad} onError={onError} />);
  const tell = (name: string, url: string) =>
    fireEvent(screen.UNSAFE_getByType(WebView), name, { url, nativeEvent: { url }, preventDefault() {} });
  return { caught, onError, tell };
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
