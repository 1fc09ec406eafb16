import { DEEPLINK_ROUTES } from '../../constants/app';
import { settings } from '../../settings';

export type LinkRoute = (typeof DEEPLINK_ROUTES)[keyof typeof DEEPLINK_ROUTES];

const withoutScheme = (address: string) => address.replace(/^.*:\/\//s, '');

/** "topup" of tazu://topup, and of the product web site's /dl/topup and /topup. Other links lead nowhere in the app. */
export const readRoute = (link: string): LinkRoute | undefined => {
  const address = withoutScheme(link);
  const site = `${withoutScheme(settings.productSite).replace(/\/$/, '')}/`;
  const route = address.startsWith(site) ? address.slice(site.length).replace(/^dl\//, '') : address;
  return Object.values(DEEPLINK_ROUTES).find(known => known === route);
};
