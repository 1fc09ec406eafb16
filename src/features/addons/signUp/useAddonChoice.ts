import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { planSelectionRequest } from '@/features/catalogue/state/catalogue';
import { type Cart, planSelectionSaveClear, readCart } from '@/features/checkout/state/cart';
import { useAppNavigation } from '@/services/navigation';
import { ADD_ON_COUNTRY_LIST, ADD_ON_SELECTION, ROAMING_DETAILS } from '@/services/routes';
import { useSlice } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { answered, failed } from '@/services/state/outcome';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnChange } from '@/ui/hooks/timing';
import { useLoad, useRequest } from '@/ui/hooks/useRequest';
import { callAdviceOfCharge } from '../state/addonPrices';
import {
  type AddonOffer,
  idOf,
  mergeForSignUp,
  NO_ADDONS,
  offersWithIds,
  type PricedAddons,
  toggled,
} from '../state/offers';
import { pickOf, type SavedAddon, saveIntlRoamAddon } from '../state/savedAddons';
import { addonIdsIn, offersIn, readSavedCart, saveAddons, totalWith } from './addonCart';

const OWN_ROUTES: string[] = [ADD_ON_SELECTION, ADD_ON_COUNTRY_LIST, ROAMING_DETAILS];

const heldCatalogue = () => getState().planSelectionReducer.response?.Results;

const loadStep = async (isDataUnlimited: boolean) => {
  if (!heldCatalogue()) await planSelectionRequest();
  const entries = heldCatalogue();
  if (!entries) return failed();
  const prices = await callAdviceOfCharge(entries, (answer, map) =>
    mergeForSignUp(answer, map, isDataUnlimited),
  );
  if (prices.is !== 'answer') return prices;
  const userId = (await AppStorage.getUserId()) ?? ' ';
  const cart = await readSavedCart(userId);
  return cart.is === 'answer' ? answered({ priced: prices.answer, userId, cart: cart.answer }) : cart;
};

/** The picks that the cart holds. Where they are the held ones, those stay as they are. */
const picksIn = (cart: Cart, offers: AddonOffer[][], held: SavedAddon[]) => {
  const found = offersIn(cart, offers);
  const describe = (list: AddonOffer[]) => list.map(offer => `${idOf(offer)} ${offer.impactAmount}`).join();
  return describe(found) === describe(held) ? held : found.map(pickOf);
};

type Reactions = { onLoadError: () => void; onSaveError: () => void; onSavedForNext: () => void };

/** The newcomer's choice of add-ons. The cart on the server is its record: each change is saved at once. */
export function useAddonChoice(
  isDataUnlimited: boolean,
  { onLoadError, onSaveError, onSavedForNext }: Reactions,
) {
  const navigation = useAppNavigation();
  const cart = useSlice('cartServiceReducer').cartResponse;
  const picks = useSlice('intlRoamReducer');
  const [{ priced, userId }, setLoaded] = useState({ priced: NO_ADDONS, userId: '' });
  const [checkedIds, setCheckedIds] = useState<string[]>([]);
  const [isNextPending, setIsNextPending] = useState(false);
  const isSaving = useRef(false);
  const picksOfCart = useRef(picks);
  const hasMovedOn = useRef(false);

  const isOwnStepInFront = () => OWN_ROUTES.includes(navigation.getState().routes.at(-1)?.name ?? '');
  const chosenWith = (ids: string[]) => [
    ...offersWithIds(priced.addonsArray, ids),
    ...picks.intlSavedAddon,
    ...picks.roamSavedAddon,
  ];

  const onCartLoaded = (loaded: Cart, { intlAddon, roamAddon }: PricedAddons) => {
    const { intlSavedAddon, roamSavedAddon } = getState().intlRoamReducer;
    const intAdd = picksIn(loaded, intlAddon, intlSavedAddon);
    dispatchAction(saveIntlRoamAddon({ intAdd, roamAdd: picksIn(loaded, roamAddon, roamSavedAddon) }));
    picksOfCart.current = getState().intlRoamReducer;
    setCheckedIds(addonIdsIn(loaded));
  };

  const load = useLoad(() => loadStep(isDataUnlimited), {
    onAnswer: step => {
      setLoaded(step);
      onCartLoaded(step.cart, step.priced);
    },
    onError: onLoadError,
  });

  // Whatever became of the save, the marks then show what the server holds.
  const afterSave = (follow?: () => void) => {
    isSaving.current = false;
    setIsNextPending(false);
    if (!isOwnStepInFront()) return;
    dispatchAction(planSelectionSaveClear());
    readCart(userId);
    follow?.();
  };
  const moveOn = () => {
    hasMovedOn.current = true;
    onSavedForNext();
  };
  const saves = useRequest(
    ({ held, chosen }: { held: Cart; chosen: AddonOffer[]; isNext: boolean }) =>
      saveAddons(held, userId, chosen),
    {
      newestWins: true,
      actsCovered: true,
      onAnswer: (_cart, { isNext }) => afterSave(isNext ? moveOn : undefined),
      onError: () => afterSave(onSaveError),
    },
  );
  const save = (ids: string[], isNext = false) => {
    if (!cart || load.isBusy || !isOwnStepInFront()) return;
    isSaving.current = true;
    setIsNextPending(isNext);
    saves.send({ held: cart, chosen: chosenWith(ids), isNext });
  };

  useOnChange(
    picks,
    () => picks !== picksOfCart.current && picks === getState().intlRoamReducer && save(checkedIds),
  );
  useOnChange(cart, () => cart && !load.isBusy && !isSaving.current && onCartLoaded(cart, priced));
  // Later steps add lines of their own, which the next save must keep.
  useOnChange(useIsFocused(), isFocused => {
    if (!isFocused || !hasMovedOn.current) return;
    hasMovedOn.current = false;
    load.reload();
  });

  return {
    priced,
    picks,
    checkedIds,
    total: totalWith(cart, chosenWith(checkedIds)),
    isLoading: load.isBusy,
    isNextPending,
    onItemSelected: (offer: AddonOffer) => {
      const ids = toggled(checkedIds, idOf(offer));
      setCheckedIds(ids);
      save(ids);
    },
    goToAccountPage: () => save(checkedIds, true),
  };
}

export type AddonChoice = ReturnType<typeof useAddonChoice>;
