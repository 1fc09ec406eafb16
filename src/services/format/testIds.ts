import { isIos } from '../device/platform';

/** The name under which tests and screen readers find a control. */
export const setTestIdParams = (id?: string) => (id ? { testID: id, accessibilityLabel: id } : {});

/** The same for a text. On iOS a label would hide the text itself from tests and screen readers. */
export const setTextTestIdParams = (id?: string) =>
  id ? { testID: id, accessibilityLabel: isIos ? undefined : id } : {};
