import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { needsSim } from '@/features/newLine/state/journey';
import { isRTL, strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { useSlice } from '@/services/state/appState';
import { COLOR_BLACK, COLOR_TEXT } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { enhance as Panel } from '@/ui/enhance';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { Header } from '@/ui/headers/InAppHeader';
import { Header as StepHeader } from '@/ui/headers/StepHeader';

/** The frame of the two slot screens in the home tab. */
export function SlotPage({ isInAppp, children }: { isInAppp?: boolean; children: ReactNode }) {
  const navigation = useAppNavigation();
  const { journeyType } = useSlice('journeyReducer');
  const hasSteps = needsSim(journeyType);
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar />
      {isInAppp ? (
        <Header navigation={navigation} content={strings('stepper_cart')} homeVisible={false} helpVisible />
      ) : (
        <StepHeader
          navigation={navigation}
          step={hasSteps ? 4 : undefined}
          StepTextSVG={images.svgImages[isRTL() ? 'deliveryAr' : 'delivery']}
          homeVisible={false}
        />
      )}
      <Panel>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
          {children}
        </ScrollView>
      </Panel>
    </View>
  );
}

/** What to mind when the courier comes. */
export const SlotNote = ({ isInAppp, gap }: { isInAppp?: boolean; gap: number }) => (
  <AppText style={[styles.note, { marginTop: gap }]} testID="deliveryIDTextId">
    {strings(isInAppp ? 'in_app_suggested_delivery_id' : 'suggested_delivery_id')}
  </AppText>
);

export const slotTitle = { fontFamily: Gilroy.Bold, fontSize: normalize(22), color: COLOR_BLACK };

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1, paddingHorizontal: normalize(24), paddingVertical: 40 },
  note: { fontFamily: Gilroy.Medium, fontSize: normalize(15), color: COLOR_TEXT, textAlign: 'center' },
});
