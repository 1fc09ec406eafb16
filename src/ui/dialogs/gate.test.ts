import { createGate, type DialogKind } from './gate';

const kinds: Record<string, DialogKind> = { loader: 'loader', trouble: 'trouble', offline: 'offline' };

/** "+a" asks for a turn, "-a" withdraws, "." is the phone's word that the window has come or gone. */
const walk = (steps: string) => {
  const gate = createGate();
  const ids = new Set<string>();
  const holder = () => [...ids].find(gate.phaseOf);
  for (const step of steps.split(' ')) {
    const id = step.slice(1);
    if (step[0] === '+') {
      ids.add(id);
      gate.ask({ id, kind: kinds[id] ?? 'dialog', isInner: id === 'inner', layer: null });
    } else if (step[0] === '-') gate.withdraw(id);
    else if (step === 'later') jest.runOnlyPendingTimers();
    else gate.reached(holder()!, gate.phaseOf(holder()!)!);
  }
  const id = holder();
  return id && [`${id} ${gate.phaseOf(id)}`, ...gate.layers().map(layer => layer.id)].join(' < ');
};

jest.useFakeTimers();

test.each([
  ['a second dialog waits', '+a . +b', 'a there'],
  ['it waits until the first has gone', '+a . -a +b', 'a going'],
  ['and then comes', '+a . -a +b .', 'b coming'],
  ['a window is not taken away while it comes', '+loader -loader +a', 'loader coming'],
  ['a window that never reports does not lock the gate', '+loader -loader +a later later', 'a coming'],
  [
    'a loader lies over a dialog and over what stands inside it',
    '+a . +loader +inner',
    'a there < inner < loader',
  ],
  ['a loader outlasts the dialog under it, before those that wait', '+a . +b +loader -a . .', 'loader there'],
  ['the offline page is before all others', '+loader . +trouble +offline +a', 'loader there < offline'],
  ['nothing lies over it', '+offline . +loader +trouble', 'offline there'],
  ['one that gave up waiting never comes', '+a . +b -b -a .', undefined],
])('%s', (_, steps, shown) => expect(walk(steps)).toBe(shown));
