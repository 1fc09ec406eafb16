import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isAppLangKurdish, strings } from '@/i18n/locale';
import { IN_DAYS, ROAM_ADDON } from '@/services/constants/products';
import { convertDataIntoMbGb, getAddonTime, inDinars } from '@/services/format/prices';
import type { ScreenProps } from '@/services/navigation';
import { dispatchAction, getState } from '@/services/state/handle';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize, TOP_UP_BUTTON_ROOM } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { AddonPage } from '../list/AddonPage';
import { OfferCard } from '../shared/OfferCard';
import { type AddonOffer, cheapestFirst, idOf } from '../state/offers';
import { pickOf, saveIntl, saveRoam } from '../state/savedAddons';
import { getCountryAccordingToZone, getOffersOfZone, selectCountries } from '../state/zones';
import { ListHeader } from './ListHeader';
import { ABROAD_MARGIN, PageTitle } from './parts';

/** The offers for one country, of which one can be picked. */
export function Intl_Roam_Addon({ navigation, route }: ScreenProps<'ROAMING_DETAILS'>) {
  const { data, type, country, isFromInApp } = route.params;
  const isRoaming = type === ROAM_ADDON;
  const offers = cheapestFirst(getOffersOfZone(country.zone, type, data));
  const [zoneCountries] = useState(() =>
    getCountryAccordingToZone(country.zone, selectCountries(getState(), type)),
  );
  const [selected, setSelected] = useState<AddonOffer>();

  const onSubmitClick = () => {
    if (!selected) return;
    dispatchAction((isRoaming ? saveRoam : saveIntl)(pickOf(selected)));
    navigation.pop(2);
  };

  return (
    <AddonPage isFromInApp={isFromInApp}>
      <PageTitle
        text={strings(isRoaming ? 'roam_package' : 'international_package')}
        testID="internationalAddonsRoamingPackageTextID"
      />
      <ScrollView bounces={false} contentContainerStyle={styles.list}>
        <ListHeader country={country} zoneCountries={zoneCountries} isRoaming={isRoaming} />
        {offers.map(offer => (
          <Offer
            key={idOf(offer)}
            offer={offer}
            isRoaming={isRoaming}
            isChecked={offer === selected}
            onPress={() => setSelected(offer === selected ? undefined : offer)}
          />
        ))}
      </ScrollView>
      <Button
        text={strings('roaming_submit')}
        isActive={!!selected}
        onPress={onSubmitClick}
        style={[styles.submit, isFromInApp && { marginBottom: TOP_UP_BUTTON_ROOM }]}
        testID="internationalAddonsRoamingSubmitID"
      />
    </AddonPage>
  );
}

/** On two lines: the count over its unit. */
const getDate = ({ CyclePeriod: code, CyclePeriodInterval: count }: AddonOffer) => {
  const unit = code === IN_DAYS && count !== '1' ? strings('addon_validity_days') : getAddonTime(code);
  return unit && `${code === IN_DAYS ? ' ' : ''}${count} \n${unit}`;
};

type OfferProps = { offer: AddonOffer; isRoaming: boolean; isChecked: boolean; onPress: () => void };

function Offer({ offer, isRoaming, ...card }: OfferProps) {
  const { clock, voice, data, sms } = images.svgImages;
  const { voiceValue, dataValue, textValue } = offer.addOnValue;
  const validity = getDate(offer);
  const minutes = { Icon: voice, text: `${Math.abs(voiceValue)}\n${strings('time_mins')}` };
  const [first, second] = isRoaming
    ? [minutes, { Icon: data, text: convertDataIntoMbGb(Math.abs(dataValue)) }]
    : [{ Icon: sms, text: `${Math.abs(textValue)}\n${strings('sms')}` }, minutes];
  const facts = [
    { Icon: clock, text: validity.trimStart(), testID: 'internationalAddonsTimeTextID' },
    { ...first, testID: 'internationalAddonsCallTimeTextID' },
    { ...second, testID: 'internationalAddonsValueextID' },
  ];

  return (
    <OfferCard
      {...card}
      role="radio"
      price={`${inDinars(offer.impactAmount)} / ${validity.replace('\n', '')}`}
      testIds={{ card: 'internationAddonsListsID', price: 'internationalAddonsAmountTextID' }}
    >
      {facts.map(({ Icon, text, testID }) => (
        <View key={testID} style={styles.fact}>
          <Icon width={normalize(20)} height={normalize(20)} />
          <AppText style={[styles.factText, isAppLangKurdish() && styles.kurdishFact]} testID={testID}>
            {text}
          </AppText>
        </View>
      ))}
    </OfferCard>
  );
}

const styles = StyleSheet.create({
  list: { gap: normalize(12), paddingHorizontal: ABROAD_MARGIN, paddingBottom: normalize(8) },
  submit: { width: '85%', marginTop: normalize(10), marginBottom: normalize(22) },
  // Its text may reach into the gap: "1000MB" would break on an iPhone.
  fact: { flex: 1, marginEnd: -8, flexDirection: 'row', alignItems: 'center', gap: 5 },
  factText: { flexShrink: 1, fontFamily: Gilroy.Semibold, fontSize: normalize(15) },
  kurdishFact: { fontSize: normalize(13) },
});
