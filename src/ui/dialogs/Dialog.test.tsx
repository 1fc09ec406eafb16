import { act, render, screen } from '@testing-library/react-native';
import { Component, type ReactNode } from 'react';
import { Text } from 'react-native';
import { Dialog } from './Dialog';
import { DialogHost } from './DialogHost';

class Screen extends Component<{ children: ReactNode }> {
  state = { hasFailed: false };
  static getDerivedStateFromError = () => ({ hasFailed: true });
  render = () => (this.state.hasFailed ? <Text>error page</Text> : this.props.children);
}

const texts = (includeHiddenElements: boolean) =>
  screen.queryAllByText(/./, { includeHiddenElements }).map(({ props }) => props.children);
const reachable = () => texts(false);
const drawn = () => texts(true);

test.each([
  ['a cover lies over dialogs', ['offline', 'dialog'], ['dialog', 'offline']],
  ['one cover is enough', ['loader', 'trouble', 'dialog'], ['dialog', 'trouble']],
  ['a second dialog waits', ['dialog', 'dialog'], ['dialog']],
] as const)('%s, and only the uppermost can be reached', (_, kinds, open) => {
  render(
    <>
      <Text>screen</Text>
      {kinds.map((kind, index) => (
        <Dialog key={index} kind={kind}>
          <Text>{kind}</Text>
        </Dialog>
      ))}
    </>,
    { wrapper: DialogHost },
  );
  expect(reachable()).toEqual([open.at(-1)]);
  expect(drawn()).toEqual(['screen', ...open]);
});

test('one that leaves can no more be reached, keeps the next one waiting, and goes at once with its screen', () => {
  jest.useFakeTimers();
  const App = ({ isOpen = false, isGone = false }) => (
    <DialogHost>
      <Text>screen</Text>
      {!isGone && (
        <Dialog visible={isOpen} animationType="fade">
          <Text>first</Text>
        </Dialog>
      )}
      <Dialog>
        <Text>next</Text>
      </Dialog>
    </DialogHost>
  );
  const app = render(<App isOpen />);
  app.rerender(<App />);
  expect([reachable(), drawn()]).toEqual([[], ['screen', 'first']]);
  act(() => jest.advanceTimersByTime(1000));
  expect([reachable(), drawn()]).toEqual([['next'], ['screen', 'next']]);

  app.rerender(<App isOpen />);
  app.rerender(<App isGone />);
  expect(drawn()).toEqual(['screen', 'next']);
});

test('a dialog that throws takes its own screen along, and nothing else', () => {
  jest.spyOn(console, 'error').mockImplementation();
  const Broken = () => {
    throw new Error('broken');
  };
  render(
    <>
      <Text>tabs</Text>
      <Screen>
        <Dialog>
          <Broken />
        </Dialog>
      </Screen>
    </>,
    { wrapper: DialogHost },
  );
  expect(reachable()).toEqual(['tabs', 'error page']);
});
