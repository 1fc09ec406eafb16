import type { PermissionResponse } from 'expo';
import { showAlert } from '../alert';
import type { Explanation } from './types';

export type Question<Answer extends PermissionResponse = PermissionResponse> = {
  lookUp: () => Promise<Answer>;
  ask: () => Promise<Answer>;
};

/** Android wants whoever has refused a permission before to be told first what it is for. */
export const askWithReason = async <Answer extends PermissionResponse>(
  { lookUp, ask }: Question<Answer>,
  { title, message, buttonPositive, buttonNegative }: Explanation,
) => {
  const before = await lookUp();
  if (before.status !== 'denied' || !before.canAskAgain) return ask();
  return new Promise<Answer>((resolve, reject) => {
    const cancel = buttonNegative
      ? [{ text: buttonNegative, isSafe: true as const, onPress: () => resolve(before) }]
      : [];
    const goOn = { text: buttonPositive, onPress: () => ask().then(resolve, reject) };
    showAlert(title, message, [...cancel, goOn]);
  });
};
