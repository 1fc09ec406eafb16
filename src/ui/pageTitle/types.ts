export type KeepPageTitle = () => (() => void) | undefined;
