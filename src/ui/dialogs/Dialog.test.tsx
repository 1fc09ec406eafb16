import { render, screen } from '@testing-library/react-native';
import { Component, type ReactNode } from 'react';
import { Text } from 'react-native';
import { Dialog } from './Dialog';
import { DialogHost } from './DialogHost';

class Screen extends Component<{ children: ReactNode }> {
  state = { hasFailed: false };
  static getDerivedStateFromError = () => ({ hasFailed: true });
  render = () => (this.state.hasFailed ? <Text>error page</Text> : this.props.children);
}

const shown = () => screen.queryAllByText(/./).map(({ props }) => props.children);

test.each([
  ['a cover lies over dialogs', ['offline', 'dialog'], ['dialog', 'offline']],
  ['one cover is enough', ['loader', 'trouble', 'dialog'], ['dialog', 'trouble']],
  ['a second dialog waits', ['dialog', 'dialog'], ['dialog']],
] as const)('%s, and only the uppermost can be reached', (_, kinds, drawn) => {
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
  expect(shown()).toEqual([drawn.at(-1)]);
  expect(
    screen.queryAllByText(/./, { includeHiddenElements: true }).map(({ props }) => props.children),
  ).toEqual(['screen', ...drawn]);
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
  expect(shown()).toEqual(['tabs', 'error page']);
});
