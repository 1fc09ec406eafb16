import { useEffect, useRef } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { getFormattedMSISDNWithSpaceOnly } from '@/services/format/phoneNumbers';
import { DEFAULT_CENTRE, type Point } from '@/services/maps/points';
import { useSlice } from '@/services/state/appState';
import { COLOR_BLACK, COLOR_TEXT, COLOR_WHITE, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { type Drawing, images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { spokenWait } from '@/ui/loaders/spokenWait';
import { AppMap, type MapHandle } from '@/ui/map/AppMap';
import { texts } from '../shared/looks';
import { describeOrder } from './orderView';
import { QrCode } from './QrCode';

const { accountCreationNumber, accountCreationPlan, YourPlan, Ration, Passport } = images.svgImages;
const SPANS = { latitudeDelta: 0.0007016433776314557, longitudeDelta: 0.008111000061020945 };

export function PlaceMap({ point = DEFAULT_CENTRE }: { point?: Point }) {
  const map = useRef<MapHandle>(null);
  const { latitude, longitude } = point;
  useEffect(() => map.current?.glideTo({ latitude, longitude }), [latitude, longitude]);
  return (
    <AppMap
      ref={map}
      isStill
      initialRegion={{ ...point, ...SPANS }}
      markers={[{ picture: 'smallPin', point, name: strings('spoken_destination') }]}
      style={styles.map}
      testID="orderMap"
    />
  );
}

const Spinner = () => (
  <View {...spokenWait(strings('loader_loading_message'))}>
    <ActivityIndicator size="large" color={VIOLET_COLOR_V2} />
  </View>
);

export const InProgressCard = ({ isPickup }: { isPickup?: boolean }) => (
  <View style={[styles.card, styles.row]}>
    <Spinner />
    <View style={styles.words}>
      <AppText style={styles.strong}>{strings('order_heading_in_progress')}</AppText>
      <AppText style={styles.plain}>
        {strings(isPickup ? 'order_subheading_in_progress_store' : 'order_subheading_in_progress')}
      </AppText>
    </View>
  </View>
);

/** Left out where the order could not be read. */
export function NumberAndPlanCard() {
  const { productResponse, isFetching } = useSlice('productRequestReducer');
  const { number, plan, sim } = describeOrder(productResponse ?? {});
  if (!isFetching && !number && !plan) return null;
  return (
    <View style={styles.card}>
      <AppText style={styles.strong}>{strings('checkout_selected_number_and_plan')}</AppText>
      {isFetching ? (
        <Spinner />
      ) : (
        <>
          <Item
            Icon={accountCreationNumber}
            label={strings('checkout_summary_phone_number')}
            value={getFormattedMSISDNWithSpaceOnly(number) ?? number}
          />
          <Item
            Icon={YourPlan}
            label={strings('registration_completed_order_summary_your_plan_text')}
            value={plan}
          />
          {!!sim && (
            <Item Icon={accountCreationPlan} label={strings('checkout_summary_your_sim')} value={sim} />
          )}
        </>
      )}
    </View>
  );
}

export const OrderInfo = ({ requestId }: { requestId: string }) => (
  <>
    <AppText role="heading" style={styles.heading} testID="orderInfoTxtMsg">
      {strings('order_info')}
    </AppText>
    <View style={[styles.card, styles.centred]}>
      <QrCode text={requestId} size={normalize(160)} />
      <AppText selectable style={styles.strong} testID="orderIdTxtMsg">
        {`${strings('order_id_text')} ${requestId}`}
      </AppText>
    </View>
  </>
);

export const DocumentsCard = ({ isPickup }: { isPickup?: boolean }) => (
  <View style={styles.card}>
    <AppText style={styles.strong} testID="docTxtMsg">
      {strings(isPickup ? 'order_tracking_store_document' : 'please_make_sure_document')}
    </AppText>
    <Item Icon={Ration} label={strings('id_ration')} testID="docTypeId" />
    <Item Icon={Passport} label={strings('id_passport')} testID="docTypeId" />
  </View>
);

type ItemProps = { Icon: Drawing; label: string; value?: string; testID?: string };

const Item = ({ Icon, label, value, testID }: ItemProps) => (
  <View style={styles.row}>
    <Icon width={normalize(24)} height={normalize(24)} />
    <View style={styles.words}>
      <AppText style={styles.plain} testID={testID}>
        {label}
      </AppText>
      {!!value && <AppText style={styles.strong}>{value}</AppText>}
    </View>
  </View>
);

const styles = StyleSheet.create({
  map: { height: normalize(80), borderRadius: normalize(8) },
  card: {
    gap: normalize(12),
    padding: normalize(14),
    borderRadius: normalize(10),
    backgroundColor: COLOR_WHITE,
  },
  centred: { alignItems: 'center', gap: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: normalize(12) },
  words: { flex: 1, gap: 2 },
  heading: { ...texts.violet.title, fontSize: normalize(18) },
  strong: { fontFamily: Gilroy.Bold, fontSize: normalize(15), color: COLOR_BLACK, textAlign: 'left' },
  plain: { fontFamily: Gilroy.Medium, fontSize: normalize(14), color: COLOR_TEXT, textAlign: 'left' },
});
