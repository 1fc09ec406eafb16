import { createAction } from '@reduxjs/toolkit';
import { CATEGORIES } from '@/services/endpoints';
import { at, gateway, list, withNumbers } from '@/services/gateway/gateway';
import { lastingSlice } from '@/services/state/slice';
import { asking, lasting, send, watcher } from '@/services/state/tasks';

/** A number's `category` refers to the id. */
export type Category = { id: number };

export const categoriesRequest = createAction('ACTION_GET_CATEGORIES_REQUEST');
const categoriesResponse = createAction<Category[]>('ACTION_GET_CATEGORIES_RESPONSE');
const categoriesError = createAction('ACTION_GET_CATEGORIES_ERROR');

type Categories = {
  isFetching: boolean;
  isError: boolean;
  categoriesList: Category[] | null;
  error: unknown;
};
const initial: Categories = { isFetching: false, isError: false, categoriesList: null, error: null };

export const categoriesReducer = lastingSlice(initial, on => {
  on(categoriesRequest, { isFetching: true });
  on(categoriesResponse, categoriesList => ({ isFetching: false, categoriesList }));
  on(categoriesError, { isFetching: false, isError: true, error: null });
});

const getCategoriesList = async (_nothing: void) =>
  (await list<Category>(gateway.get(at('inventory', CATEGORIES)), 'id')).map(row => withNumbers(row, 'id'));

export const categoriesWatcherSaga = watcher(
  lasting.latest(
    categoriesRequest,
    send(getCategoriesList, categoriesResponse, () => categoriesError()),
  ),
);

export const readCategories = asking(categoriesRequest, categoriesResponse, categoriesError);
