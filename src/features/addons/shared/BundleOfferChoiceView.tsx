import { useRef, useState } from 'react';
import { View } from 'react-native';
import {
  type BundleOfferSection,
  getBundleOfferNameByLang,
  type OfferPicks,
} from '@/features/catalogue/state/bundleOffers';
import type { BundleOffer } from '@/features/catalogue/state/catalogue';
import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { setTestIdParams } from '@/services/format/testIds';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { ConfirmBottomSheet } from '@/ui/sheets/ConfirmBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { cardStyles } from './cardStyles';
import { OfferSection } from './OfferSection';

const getTitle = (sections: BundleOfferSection[]) => {
  const allowances = sections.map(
    ({ maxOfferAllowed, metaData }) => `${maxOfferAllowed} ${getBundleOfferNameByLang(metaData)}`,
  );
  return formate(strings('offer_activation_title'), allowances.join(` ${strings('and')} `));
};

type Props = {
  offersSectionList?: BundleOfferSection[];
  /** Gets what was chosen, and whether each group stays within its allowance. */
  onOfferSubmit: (picks: OfferPicks, isValid: boolean) => void;
  disableControls?: boolean;
};

const whatIsLeft = (sections: BundleOfferSection[] = []) =>
  sections.map(({ groupId, maxOfferAllowed }) => `${groupId}:${maxOfferAllowed}`).join();

/** Lets the subscriber choose the partner apps that come with the plan. After a redemption it begins anew. */
export const BundleOfferChoiceView = (props: Props) => (
  <Choice key={whatIsLeft(props.offersSectionList)} {...props} />
);

const Choice = ({ offersSectionList = [], onOfferSubmit, disableControls = false }: Props) => {
  const [picks, setPicks] = useState<OfferPicks>({});
  const question = useRef<SheetHandle>(null);
  const keep = (offers: BundleOffer[], groupId?: number | string) =>
    setPicks(kept => ({ ...kept, [String(groupId)]: offers }));

  const submit = () => {
    const isValid = offersSectionList.every(
      ({ groupId, maxOfferAllowed = 1 }) => (picks[String(groupId)]?.length ?? 0) <= maxOfferAllowed,
    );
    question.current?.close();
    onOfferSubmit(picks, isValid);
  };

  return (
    <View style={cardStyles.card} {...setTestIdParams('bundleOfferSubmitView')}>
      <AppText style={cardStyles.title} accessibilityRole="header" testID="bundleOfferSubmitViewTitle">
        {getTitle(offersSectionList)}
      </AppText>
      {offersSectionList.map((section, index) => (
        <OfferSection
          key={section.groupId}
          offerSection={section}
          onSectionOffersSelected={keep}
          disableControls={disableControls}
          sectionIndex={index}
        />
      ))}
      <Button
        text={strings('bundle_offer_in_app_redeem_btn_text')}
        isActive={!disableControls && Object.values(picks).some(({ length }) => length > 0)}
        style={cardStyles.button}
        onPress={() => question.current?.open()}
        testID="bundleOfferSubmitBtn"
      />
      <ConfirmBottomSheet
        ref={question}
        message={strings('offer_activation_confirmation_text')}
        firstButtonText={strings('bundle_offer_in_app_redeem_btn_text')}
        firstButtonPress={submit}
        secondButtonText={strings('cancel')}
        secondButtonPress={() => question.current?.close()}
      />
    </View>
  );
};
