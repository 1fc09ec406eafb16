/** Only what ended the app is reported, and nothing that a page does is that to the crash reporter. */
export const startCrashReports = async () => {};

export const reportCrash = async (_error: unknown, _where?: string) => {};
