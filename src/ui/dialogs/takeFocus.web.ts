/** Moves the focus into the dialog, and gives the function that gives it back. */
export const takeFocus = (view: unknown) => {
  const layer = view as HTMLElement;
  const before = document.activeElement as HTMLElement | null;
  if (!layer.contains(before)) layer.querySelector<HTMLElement>('[tabindex], input, button, a')?.focus();
  return () => before?.focus();
};
