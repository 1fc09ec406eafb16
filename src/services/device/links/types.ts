/** Links that lead into the app from outside. */
export type Links = {
  /** The link with which the app was opened. It is handed out once. */
  takeOpeningLink: () => Promise<string | null>;
  /** The app's window has closed. Another link may open the next one, while the same scripts go on. */
  expectOpeningLink: () => void;
  /** Calls back with every link that comes while the app runs, until the returned function is called. */
  listenToLinks: (onLink: (link: string) => void) => () => void;
};
