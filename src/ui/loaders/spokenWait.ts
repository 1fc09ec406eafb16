/** Makes one thing of a spinner and its text. It takes the focus, and is thereby said once. */
export const spokenWait = (message: string) => ({
  accessible: true,
  accessibilityRole: 'progressbar' as const,
  accessibilityLabel: message,
  'aria-busy': true,
  tabIndex: -1 as const,
});
