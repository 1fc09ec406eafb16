import { observable } from '../state/observable';

export type AlertButton = {
  text: string;
  onPress?: () => void;
  /** The button that does no harm: the back key, Escape and Enter mean this one. It stands first. */
  isSafe?: true;
};

/** How many alerts wait for their answer. The phone does not tell. */
export const openAlerts = observable(0);

/** Gives the buttons back. From now until one is pressed, their alert counts as open. */
export const countOpen = (buttons: AlertButton[]) => {
  openAlerts.set(openAlerts.get() + 1);
  return buttons.map(({ onPress, ...button }) => ({
    ...button,
    onPress: () => {
      openAlerts.set(openAlerts.get() - 1);
      onPress?.();
    },
  }));
};
