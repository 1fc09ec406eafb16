import { createAction } from '@reduxjs/toolkit';
import type { ProductCatalogue } from '@/features/plans/catalogue';
import { PLAN_SELECTION, PRODUCT_CATALOG_USER_API } from '@/services/endpoints';
import { getAbsoluteApiUrl, MICROSERVICES_ENUM } from '@/services/environment';
import { encodeText } from '@/services/format/encodeText';
import { formate } from '@/services/format/formate';
import { errorBody } from '@/services/gateway/failure';
import { httpClient } from '@/services/gateway/httpClient';
import { slice } from '@/services/state/slice';
import { serverCall } from '@/services/state/tasks';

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

const fetchProductCatalog = async (msisdn?: string) => {
  const path = msisdn ? formate(PRODUCT_CATALOG_USER_API, encodeText(msisdn)) : PLAN_SELECTION;
  const { data } = await httpClient.get<ProductCatalogue>(
    getAbsoluteApiUrl(MICROSERVICES_ENUM.productcatalog, path),
  );
  return data;
};

const catalogueApi = {
  getProductCatalog: serverCall(
    fetchProductCatalog,
    () => actionGetItemCatalogRequest(),
    actionGetItemCatalogResponse,
    failure => actionGetItemCatalogError(errorBody(failure)?.err?.msg ?? ''),
  ),
};

/** The subscriber's catalogue, for screens. The call completes after its result action and never fails. */
export const useProductCatalog = () => catalogueApi;
