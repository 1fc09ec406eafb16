import { page } from '../answers';
import { get, site } from '../routes';

const vouchers = () => page('<h1>Vouchers</h1>');

/** Web sites of partners, and the product's own. */
export const partners = site('/outside/partner', [
  get('/vouchers', vouchers),
  get('/tazu/voucher/{0}/{1}', vouchers),
]);

export const productSite = site('/outside/product-site', [get('', () => page('<h1>Tazu</h1>'))]);
