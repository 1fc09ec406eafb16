import { type Ref, useCallback } from 'react';

/** Hands a reference both to the widget itself and to whoever placed it. */
export const useJoinedRef = <Handle>(own: (handle: Handle | null) => void, given?: Ref<Handle>) =>
  useCallback(
    (handle: Handle | null) => {
      own(handle);
      if (typeof given === 'function') given(handle);
      else if (given) given.current = handle;
    },
    // eslint-disable-next-line react-hooks/exhaustive-deps -- `own` only stores the handle.
    [given],
  );
