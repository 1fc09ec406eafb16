import { NamedOfferCard } from '@/features/addons/shared/OfferCard';
import { getLocaleInitials, strings } from '@/i18n/locale';
import { inDinars } from '@/services/format/prices';
import type { FriendsFamilyAddon } from '../state/onboardingAddon';

type Props = {
  friendsFamilyAddon: FriendsFamilyAddon;
  addOnSelected: boolean;
  onAddOnSelect: () => void;
  openFriendsFamilyInfoModal: () => void;
};

export function FriendsFamilyAddonCard({
  friendsFamilyAddon: addOn,
  addOnSelected,
  onAddOnSelect,
  openFriendsFamilyInfoModal,
}: Props) {
  return (
    <NamedOfferCard
      name={addOn[`${getLocaleInitials()}Name`] || addOn.enName}
      price={`${inDinars(addOn.price)}${strings('friends_family_join_us_addon_currency_period')}`}
      isChecked={addOnSelected}
      onPress={onAddOnSelect}
      onInfoPress={openFriendsFamilyInfoModal}
      testIds={{
        card: 'friendsFamilyAddonTestId',
        name: 'friendsFamilyAddonNameTextID',
        price: 'friendsFamilyAddonCurrencyTextID',
        info: 'friendsFamilyAddonShowAddonOnInfoID',
        i: 'friendsFamilyAddonInfoTextID',
      }}
    />
  );
}
