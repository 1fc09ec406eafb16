/**
 * Opens the system's share sheet. Dismissing it is no failure.
 * Gives false where there is no such sheet, and throws when it would not open.
 */
export type ShareText = (text: { title: string; message: string }) => Promise<boolean>;
