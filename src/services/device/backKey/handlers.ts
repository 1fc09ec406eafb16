/** Says whether it took the press. */
type BackHandler = () => boolean;

const dialogs: BackHandler[] = [];
const screens: BackHandler[] = [];

/** Hears the back key until the returned function is called. Dialogs are asked first, and of each kind the newest. */
export const onBackKey = (handler: BackHandler, { isDialog = false } = {}) => {
  const handlers = isDialog ? dialogs : screens;
  const own = () => handler();
  handlers.unshift(own);
  return () => {
    if (handlers.includes(own)) handlers.splice(handlers.indexOf(own), 1);
  };
};

export const isPressTaken = (otherwise: BackHandler) =>
  [...dialogs, ...screens, otherwise].some(handler => handler());
