import type { LanguageCode } from '../language';

export type Table = Record<string, string>;

export type Tables = {
  /** The texts of a language, if they are there. */
  tableOf: (code: LanguageCode) => Table | undefined;
  /** Calls back once the texts of a language are there: at once where they are. */
  whenTableIsThere: (code: LanguageCode, then: () => void) => void;
};
