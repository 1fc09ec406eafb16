import { createAction } from '@reduxjs/toolkit';
import type { LocalizedName } from '@/i18n/localizedNames';
import type { SimOption } from '@/services/constants/products';
import { GET_SIM_URL } from '@/services/endpoints';
import { at, gateway, list } from '@/services/gateway/gateway';
import { dispatchAction } from '@/services/state/handle';
import { lastingSlice, slice } from '@/services/state/slice';
import { lasting, withAnswer } from '@/services/state/tasks';

export const SimCode = {
  SIM: 'sim',
  ESIM: 'esim',
  SIM_IN_STORE: 'sim-in-store',
  ESIM_IN_STORE: 'esim-in-store',
} as const;

type SimKind = (typeof SimCode)[keyof typeof SimCode];
export type ChosenSim = keyof typeof SimOption;

export type SimCatalogItem = {
  code: string;
  catalogItemId?: string | null;
  price?: number | null;
  currency?: string | null;
  name?: LocalizedName | null;
};

const actionStartSimPriceLoading = createAction('ACTION_START_SIM_PRICE_LOADING');
const actionHandleSimPriceResponse = createAction<SimCatalogItem[]>('ACTION_HANDLE_SIM_PRICE_RESPONSE');
const actionHandleSimError = createAction<unknown>('ACTION_HANDLE_SIM_PRICE_ERROR');
const actionFinishSimPriceLoading = createAction('ACTION_FINISH_SIM_PRICE_LOADING');
export const actionClearSimPriceStates = createAction('ACTION_CLEAR_SIM_PRICE_STATES');

const catalogue = { simData: [] as SimCatalogItem[], isSimDataLoading: false };

export const productSimReducer = lastingSlice(catalogue, on => {
  on(actionStartSimPriceLoading, { isSimDataLoading: true });
  on(actionHandleSimPriceResponse, simData => ({ simData }));
  on(actionHandleSimError, { simData: [] });
  on(actionFinishSimPriceLoading, { isSimDataLoading: false });
  on(actionClearSimPriceStates, catalogue);
});

export const setChooseYourSimTypeSelectedSimOption = createAction<ChosenSim | null>(
  'ACTION_SET_SELECTED_SIM_TYPE',
);

const choice = { chooseYourSimTypeSelectedSimOption: null as ChosenSim | null };

export const chooseYourSimTypeReducer = slice(choice, on => {
  on(setChooseYourSimTypeSelectedSimOption, option => ({ chooseYourSimTypeSelectedSimOption: option }));
});

const readCatalogue = lasting.serverCall(
  (_nothing: void) => list<SimCatalogItem>(gateway.get(at('productcatalogCached', GET_SIM_URL)), 'code'),
  actionStartSimPriceLoading,
  actionHandleSimPriceResponse,
  withAnswer(actionHandleSimError),
);

export const fetchSim = async () => {
  const outcome = await readCatalogue();
  dispatchAction(actionFinishSimPriceLoading());
  return outcome;
};

/** A kind of SIM as orders name it. While the catalogue lacks it the id is empty, and the price only fit for texts. */
export const simProductOf = (rows: SimCatalogItem[], code: SimKind) => {
  const row = rows.find(known => known.code === code);
  const price = row?.price ?? (code === SimCode.ESIM ? 10000 : 0);
  return { catalogItemId: row?.catalogItemId ?? '', price, currency: row?.currency ?? '' };
};

/** The rows between which a newcomer chooses, in the order in which he sees them. */
export const filteredSimOptions = (rows: SimCatalogItem[]) =>
  rows.filter(({ code }) => code === SimCode.SIM || code === SimCode.ESIM).reverse();
