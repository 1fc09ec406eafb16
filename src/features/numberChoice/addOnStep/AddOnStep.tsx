import { type RefObject, useRef } from 'react';
import { strings } from '@/i18n/locale';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { StepHeading } from '../numberAndPlan/StepHeading';
import type { FriendsFamilyAddon } from '../state/onboardingAddon';
import { FriendsFamilyAddonCard } from './FriendsFamilyAddonCard';
import { FriendsFamilyInfoModal, FriendsFamilySkipModal } from './FriendsFamilySheets';

type Props = {
  addOn: FriendsFamilyAddon;
  isSelected: boolean;
  setSelected: (isSelected: boolean) => void;
  /** Opened from the foot of the screen. */
  skipSheet: RefObject<SheetHandle | null>;
  onNotInterested: () => void;
};

/** Offers the friends-and-family add-on to a newcomer whose plan is large enough. */
export function AddOnStep({ addOn, isSelected, setSelected, skipSheet, onNotInterested }: Props) {
  const infoSheet = useRef<SheetHandle>(null);

  const take = () => {
    infoSheet.current?.close();
    skipSheet.current?.close();
    setSelected(true);
  };
  const decline = () => {
    skipSheet.current?.close();
    onNotInterested();
  };

  return (
    <>
      <StepHeading text={strings('addon_title')} />
      <FriendsFamilyAddonCard
        friendsFamilyAddon={addOn}
        addOnSelected={isSelected}
        onAddOnSelect={() => setSelected(!isSelected)}
        openFriendsFamilyInfoModal={() => infoSheet.current?.open()}
      />
      <FriendsFamilyInfoModal ref={infoSheet} onYesIWantPress={take} />
      <FriendsFamilySkipModal ref={skipSheet} onYesIWantPress={take} onNotInterestedPress={decline} />
    </>
  );
}
