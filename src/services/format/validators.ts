// Two patterns, because one with a repetition inside another takes ever longer on a long text.
const EMAIL = /^\w+([.-]\w+)*@\w+([.-]\w+)*$/;
const EMAIL_ENDING = /\.\w{2,3}$/;
const PASSWORD = /^(?=.*[A-Z])(?=.*[0-9]).{8,}$/;

export const isValidEmail = (text: string) => EMAIL.test(text) && EMAIL_ENDING.test(text);

/** At least 8 characters, with a capital letter and a digit among them. */
export const isValidPassword = (text: string) => PASSWORD.test(text);
