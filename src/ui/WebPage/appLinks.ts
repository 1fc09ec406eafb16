/** Whoever lacks the bank's app is led to a store. Shown as a page, that would take the place of the payment. */
const STORE = /^https:\/\/(play\.google\.com\/store|apps\.apple\.com)\//i;

/** What a web view shows itself. Any other address is another app's, such as that of the bank. */
export const isOfTheWeb = (address: string) =>
  /^(https?|about|data|blob|javascript):/i.test(address) && !STORE.test(address);

/**
 * Gives the address that opens the app, and the one, still encoded, at which the page goes on without it.
 * For Android, pages write `bank://approve` as `intent://approve#Intent;scheme=bank;…;end`: only browsers know that.
 */
export function readAppLink(address: string) {
  const [, target = address, fields = ''] = /^intent:(.*)#Intent(;.*)/.exec(address) ?? [];
  const valueOf = (name: string) => fields.split(`;${name}=`)[1]?.split(';')[0];
  const scheme = valueOf('scheme');
  const instead = valueOf('S.browser_fallback_url') ?? '';
  return {
    app: scheme ? `${scheme}:${target}` : target,
    // Anything else could be a script, which would run as the page's own.
    instead: /^https?(:|%3A)/i.test(instead) ? instead : undefined,
  };
}
