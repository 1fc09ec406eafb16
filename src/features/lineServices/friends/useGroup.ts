import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useAppNavigation } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { dispatchAction, getState } from '@/services/state/handle';
import { useOnChange } from '@/ui/hooks/timing';
import { useLoad } from '@/ui/hooks/useRequest';
import { clearCugData, type CugMember, getAllCUGDataRequest } from '../state/friendsAndFamily';
import type { Group } from './members';

/** An edit holds for the very answer on which it was made: each new one ends it, also an equal one. */
type Edit = { of: CugMember[]; local: CugMember[] };

const groupOf = ({ memberList, status } = getState().cugReducer, edit?: Edit): Group => ({
  local: edit?.of === memberList ? edit.local : memberList,
  confirmed: memberList,
  availableTokens: status?.availableTokens ?? 0,
});

/** The group, read when the screen opens and dropped when it is left, and the changes made to it on the device. */
export function useGroup() {
  const navigation = useAppNavigation();
  const held = useSlice('cugReducer');
  const [edit, setEdit] = useState<Edit>();
  // The slice keeps the failure.
  const load = useLoad(getAllCUGDataRequest, { onError: () => {} });

  // Not when the screen has gone: by then the next one has read the group for itself.
  useEffect(() => navigation.addListener('beforeRemove', () => dispatchAction(clearCugData())), [navigation]);

  // The home screen shares the slice, and clears it when it is left.
  const isBlank = useIsFocused() && !load.isBusy && !held.status && !held.statusError;
  useOnChange(isBlank, () => isBlank && load.reload());

  /** A change may come late, so it is made to the group as it is by then. */
  const change = (make: (group: Group) => CugMember[]) => {
    const now = getState().cugReducer;
    setEdit(before => ({ of: now.memberList, local: make(groupOf(now, before)) }));
  };

  return {
    group: groupOf(held, edit),
    change,
    dropChanges: () => setEdit(undefined),
    reload: load.reload,
    isLoading: load.isBusy,
  };
}
