export type OtherTabs = {
  /** The tokens have changed hands. */
  tellOtherTabs: () => void;
  /** Starts afresh when another tab tells so: this one would go on with the tokens of somebody else. */
  followOtherTabs: () => void;
};
