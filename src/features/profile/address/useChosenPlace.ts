import { useRef, useState } from 'react';
import { isIos } from '@/services/device/platform';
import type { MapAddress } from '@/services/maps/address';
import { findPosition, mayLocate } from '@/services/maps/findPosition';
import { lookUpAddress } from '@/services/maps/lookUpAddress';
import { type Point, toPoint } from '@/services/maps/points';
import { getState } from '@/services/state/handle';
import { useOnMount } from '@/ui/hooks/timing';

type Chosen = { point?: Point; address?: MapAddress; description?: string };

/** The pin's point, and the address of just that point: the answer for an earlier one is dropped. */
export function useChosenPlace(start: Point | undefined) {
  const [place, setPlace] = useState<Chosen>(() => ({ point: toPoint(getState().cityReducer.selectedCity) }));
  const [phase, setPhase] = useState<'asking' | 'locating' | 'ready'>('asking');
  const newest = useRef(place);
  const lookup = useRef<Promise<void>>(undefined);

  const put = (next: Chosen) => {
    newest.current = next;
    setPlace(next);
  };

  const moveTo = (point: Point) => {
    put({ point });
    lookup.current = lookUpAddress(point).then(found => {
      if (found && newest.current.point === point) put({ point, ...found });
    });
  };

  const pick = (picked: Chosen) => {
    lookup.current = undefined;
    put(picked);
  };

  const findStart = async () => {
    const isAllowed = await mayLocate();
    if (isAllowed) setPhase('locating');
    const point = (isAllowed && (start ?? (await findPosition()))) || place.point;
    if (point && (isAllowed || !isIos)) moveTo(point);
    setPhase('ready');
  };
  useOnMount(() => void findStart());

  return {
    place,
    phase,
    moveTo,
    pick,
    describe: (description: string) => put({ ...newest.current, description }),
    /** The place, once its address has come or failed to. */
    whenLookedUp: async () => {
      await lookup.current;
      return newest.current;
    },
  };
}
