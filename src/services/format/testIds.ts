/**
 * The name under which tests find a control. It is not said aloud: a screen reader says the control's text,
 * or the accessibilityLabel of one that has none.
 */
export const setTestIdParams = (id?: string) => (id ? { testID: id } : {});

/** The name under which tests find a text. */
export const setTextTestIdParams = setTestIdParams;
