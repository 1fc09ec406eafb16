import { createContext } from 'react';

/** The room that the phone's bars take. Screens stand between the bars and are told of none; dialogs reach under them. */
export const WindowInsets = createContext({ top: 0, bottom: 0 });
