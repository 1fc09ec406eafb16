import { createAction } from '@reduxjs/toolkit';
import { PLAN_SELECTION, PRODUCT_CATALOG_USER_API } from '@/services/endpoints';
import { errorBody } from '@/services/gateway/failure';
import { at, gateway, record, rows } from '@/services/gateway/gateway';
import { withoutNulls } from '@/services/gateway/withoutNulls';
import { slice } from '@/services/state/slice';
import { serverCall } from '@/services/state/tasks';
import type { ProductCatalogue, ProductCatalogueItem } from './catalogue';

export const actionGetItemCatalogRequest = createAction('ITEM_CATALOG_GET_REQUEST');
export const actionGetItemCatalogResponse = createAction<ProductCatalogue>('ITEM_CATALOG_GET_RESPONSE');
/** The server's message, empty when there is none. */
export const actionGetItemCatalogError = createAction<string>('ITEM_CATALOG_GET_ERROR');
export const actionGetItemCatalogClear = createAction('ITEM_CATALOG_GET_CLEAR');

type Catalogue = {
  isFetchingCatalog: boolean;
  catalogItemsData: ProductCatalogue | null;
  error: string | null;
};
const initial: Catalogue = { isFetchingCatalog: false, catalogItemsData: null, error: null };

/** What the operator sells to this subscriber. The last answer stays while a newer one is on its way. */
export const productCatalogReducer = slice(initial, on => {
  on(actionGetItemCatalogRequest, { isFetchingCatalog: true, error: null });
  on(actionGetItemCatalogResponse, catalogItemsData => ({
    isFetchingCatalog: false,
    catalogItemsData,
    error: null,
  }));
  on(actionGetItemCatalogError, error => ({ isFetchingCatalog: false, error }));
  on(actionGetItemCatalogClear, initial);
});

const fetchProductCatalog = async (msisdn?: string): Promise<ProductCatalogue> => {
  const address = msisdn
    ? at('productcatalog', PRODUCT_CATALOG_USER_API, msisdn)
    : at('productcatalog', PLAN_SELECTION);
  // Without the list nothing is on sale. What the subscriber has is still to be shown.
  const { Results } = withoutNulls(await record<ProductCatalogue>(gateway.get(address)));
  return { Results: rows<ProductCatalogueItem>(Results, 'CatalogItemId') };
};

/** Reads what is on sale to the subscriber. After a change `reloadLine` reads the usage with it. */
export const getProductCatalog = serverCall(
  fetchProductCatalog,
  () => actionGetItemCatalogRequest(),
  actionGetItemCatalogResponse,
  failure => actionGetItemCatalogError(errorBody(failure)?.err?.msg ?? ''),
);

export const useProductCatalog = () => ({ getProductCatalog });
