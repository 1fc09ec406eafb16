import type { UnknownAction } from 'redux';

export type OtherTabs = {
  /** The tokens have changed hands. */
  tellOtherTabs: () => void;
  /** Starts afresh when another tab tells so: this one would go on with the tokens of somebody else. */
  followOtherTabs: () => void;
  /** For a stored slice that must not lose what another tab has written: each would store only what it knows itself. */
  dispatchInAllTabs: (action: UnknownAction) => void;
};
