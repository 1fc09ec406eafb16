import { createGate, type DialogKind } from './gate';

const kinds: Record<string, DialogKind> = { loader: 'loader', trouble: 'trouble', offline: 'offline' };

/**
 * "+a" asks for a turn, "-a" withdraws, "." is the phone's word that the window has come or gone, "later" the time after
 * which it won't come.
 */
const walk = (steps: string) => {
  const gate = createGate();
  const ids = new Set<string>();
  const holder = () => [...ids].map(gate.turnOf).find(Boolean);
  for (const step of steps.split(' ')) {
    const id = step.slice(1);
    if (step[0] === '+') {
      ids.add(id);
      gate.ask({ id, kind: kinds[id] ?? 'dialog', isInner: id === 'inner', layer: null });
    } else if (step[0] === '-') gate.withdraw(id);
    else if (step === 'later') jest.advanceTimersByTime(1200);
    else gate.reached(holder()!.id, holder()!.phase);
  }
  const turn = holder();
  return turn && [`${turn.id} ${turn.phase}`, ...gate.layers().map(layer => layer.id)].join(' < ');
};

jest.useFakeTimers();

test.each([
  ['a second dialog waits', '+a . +b', 'a there'],
  ['it waits until the first has gone', '+a . -a +b', 'a going'],
  ['and then comes', '+a . -a +b .', 'b coming'],
  ['a window is not taken away while it comes', '+loader -loader +a', 'loader coming'],
  ['one that never comes does not lock the gate', '+loader -loader +a later', 'a coming'],
  ['a refused window gets another turn', '+a later later later .', 'a there'],
  ['the others try before it', '+loader +a +b later later .', 'b there < loader'],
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
