import { NavigationContext, NavigationRouteContext } from '@react-navigation/native';
import { type Context, createContext } from 'react';

export const IsInDialog = createContext(false);
export const ShowsCovered = createContext(false);

/**
 * Dialogs are drawn outside of their screens, and their children would find the defaults there. These they find as in the
 * place where they are written. Lint lets no other file make a context, so that none is left out.
 */
export const handedOn: readonly Context<any>[] = [NavigationContext, NavigationRouteContext, ShowsCovered];
