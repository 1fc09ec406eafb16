import { useRef, useState } from 'react';
import type { ActiveAddon } from '@/features/line/state/activeAddons';
import { logEventInUXCam, UxCamEvents } from '@/services/sessionRecording';
import { useSlice } from '@/services/state/appState';
import { dispatchAction } from '@/services/state/handle';
import { useNewest, useOnMount } from '@/ui/hooks/timing';
import {
  type AddonOffer,
  idOf,
  isAddonPurchasableOnlyOnce,
  offersWithIds,
  type Section,
  toggled,
} from '../state/offers';
import { deletePick } from '../state/savedAddons';
import { isAlreadyActive } from './heldAddons';

const TAP_REST = 500;

type Notices = { onDuplicate: () => void; onAlreadyActive: () => void };

/** What is selected. Offers are held by their ids, so that they stay selected over a new price answer. */
export function useSelection(
  sections: Section[],
  addOns: ActiveAddon[],
  { onDuplicate, onAlreadyActive }: Notices,
) {
  const [checkedIds, setCheckedIds] = useState<string[]>([]);
  const { intlSavedAddon, roamSavedAddon } = useSlice('intlRoamReducer');
  const picks = [...intlSavedAddon, ...roamSavedAddon];

  const onItemSelected = useNewest((offer: AddonOffer) => {
    if (!checkedIds.includes(idOf(offer))) {
      const isActive = isAlreadyActive(offer, addOns);
      if (isActive && isAddonPurchasableOnlyOnce(offer.OfferType)) return onDuplicate();
      logEventInUXCam(UxCamEvents.AppAddonsSelection);
      if (isActive) onAlreadyActive();
    }
    setCheckedIds(toggled(checkedIds, idOf(offer)));
  });

  const waitingTap = useRef<ReturnType<typeof setTimeout>>(undefined);
  const dropWaitingTap = () => clearTimeout(waitingTap.current);
  useOnMount(() => dropWaitingTap);

  return {
    checkedIds,
    /** In the order in which they are ordered. */
    chosen: [...offersWithIds(sections, checkedIds), ...picks],
    /** Of a burst of taps only the last one counts. */
    tap: (offer: AddonOffer) => {
      dropWaitingTap();
      waitingTap.current = setTimeout(() => onItemSelected.current(offer), TAP_REST);
    },
    dropWaitingTap,
    remove: (ids: string[]) => {
      setCheckedIds(checked => checked.filter(id => !ids.includes(id)));
      picks.filter(pick => ids.includes(idOf(pick))).forEach(pick => dispatchAction(deletePick(pick)));
    },
  };
}

export type Selection = ReturnType<typeof useSelection>;
