import { useState } from 'react';
import { View } from 'react-native';
import { strings } from '@/i18n/locale';
import { AmountAndButton } from '@/ui/AmountAndButton';
import { FilledBorderButton } from '@/ui/buttons/FilledBorderButton';
import { TouchableUnderlineText, TouchableUnderlineTextRightIcon } from '@/ui/buttons/UnderlinedLinks';
import { Carousel } from '@/ui/Carousel';
import { GenericEmptyListComponent } from '@/ui/GenericEmptyListComponent';
import { GreenTickOk } from '@/ui/GreenTickOk';
import { ModalScreenHeader } from '@/ui/headers/ModalScreenHeader';
import type { DropdownItem } from '@/ui/inputs/DropdownPicker';
import { MsisdnDisplayView } from '@/ui/numbers/MsisdnDisplayView';
import { MsisdnDisplayViewMSISDNPlanSelection } from '@/ui/numbers/MsisdnDisplayViewMSISDNPlanSelection';
import { CityDistrictView } from '@/ui/stores/CityDistrictView';
import { StoreDetailCheckoutView } from '@/ui/stores/StoreDetailCheckoutView';
import { StoreDetailsView } from '@/ui/stores/StoreDetailsView';
import { TooltipView } from '@/ui/TooltipView';
import { reports } from '../events';
import { Sample, Samples } from '../Sample';

const store = {
  name: 'Tazu Mansour',
  address: '14 Ramadan St, Baghdad',
  timings: { 'Sat - Thu': '09:00 - 21:00', Fri: '14:00 - 21:00' },
  storePhoneNumber: '07701234567',
};

const cities = ['Baghdad', 'Basra', 'Erbil', 'Najaf', 'Duhok', 'Kirkuk'].map(label => ({
  label,
  value: label,
}));

const Cities = () => {
  const [city, setCity] = useState<DropdownItem | null>(null);
  return CityDistrictView(cities, setCity, city, cities, reports('district'));
};

const Stores = () => {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <StoreDetailsView
      storeData={store}
      index={0}
      expanded={isOpen}
      onExpand={() => setIsOpen(!isOpen)}
      onStoreSelect={reports('store')}
      selectButtonEnabled
    />
  );
};

export const Parts = () => (
  <Samples>
    <Sample name="ModalScreenHeader" dark>
      <ModalScreenHeader />
    </Sample>
    <Sample name="links, FilledBorderButton, TooltipView" dark>
      <TouchableUnderlineText textMessage={strings('settings')} onTap={reports('link')} testId="link" />
      <TouchableUnderlineTextRightIcon textMessage={strings('settings')} />
      <FilledBorderButton title={strings('try_again')} onTap={reports('bordered')} />
      <TooltipView />
    </Sample>
    <Sample name="MsisdnDisplayView" dark>
      <View style={{ gap: 8 }}>
        <MsisdnDisplayView
          number="7901234567"
          msisdnData={{ categoryName: 'GOLD', category: 4, price: '25000 IQD' }}
        />
        <MsisdnDisplayView number="7901234567" msisdnData={{ categoryName: 'FREE', category: 1 }} />
        <MsisdnDisplayView msisdnLoading />
        <MsisdnDisplayViewMSISDNPlanSelection number="7901234567" />
      </View>
    </Sample>
    <Sample name="Carousel" dark>
      <Carousel width={280} itemWidth={120} gap={10}>
        {cities.map(({ value }) => (
          <TooltipView key={value} />
        ))}
      </Carousel>
    </Sample>
    <Sample name="AmountAndButton" dark>
      <AmountAndButton buttonTitle={strings('Next')} totalAmount={24999.5} taxAmount={1200} buttonActive />
      <AmountAndButton buttonTitle={strings('Next')} />
    </Sample>
    <Sample name="StoreDetailsView, StoreDetailCheckoutView" dark>
      <Stores />
      <StoreDetailCheckoutView name={store.name} address={store.address} />
    </Sample>
    <Sample name="CityDistrictView" dark>
      <Cities />
    </Sample>
    <Sample name="GreenTickOk, GenericEmptyListComponent">
      <View style={{ flexDirection: 'row', gap: 60, marginTop: 20 }}>
        {[true, false].map(isChosen => (
          <View
            key={String(isChosen)}
            style={{ width: 80, height: 40, backgroundColor: '#3501A6', borderRadius: 8 }}
          >
            <GreenTickOk highlightItem={isChosen} />
          </View>
        ))}
      </View>
      <GenericEmptyListComponent message={strings('whoops')} />
    </Sample>
  </Samples>
);
