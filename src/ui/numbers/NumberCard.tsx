import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { getFormattedMSISDNWithSpaceOnlyV2 } from '@/services/format/phoneNumbers';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '../AppText';

export type NumberCardProps = {
  number?: string;
  msisdnLoading?: boolean;
  labelTxtId?: string;
  msisdntestID?: string;
};

type Props = NumberCardProps & { color: string; backgroundColor: string; children?: ReactNode };

/** A proposed phone number, or the wait for one. */
export const NumberCard = ({
  number = '',
  msisdnLoading = false,
  labelTxtId,
  msisdntestID,
  color,
  backgroundColor,
  children,
}: Props) => (
  <View style={[styles.card, { backgroundColor }]}>
    {msisdnLoading ? (
      <>
        <AppText style={[styles.title, { color }]}>
          {strings('onboarding_select_msisdn_generating_number')}
        </AppText>
        <ActivityIndicator color={color} />
      </>
    ) : (
      <>
        <AppText style={[styles.title, { color }]} testID={labelTxtId}>
          {strings('onboarding_select_msisdn_generated_number_1')}
        </AppText>
        <AppText style={[styles.number, { color }]} testID={msisdntestID}>
          {getFormattedMSISDNWithSpaceOnlyV2(number)}
        </AppText>
        {children}
      </>
    )}
  </View>
);

const styles = StyleSheet.create({
  card: {
    height: normalize(100),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: normalize(20),
    borderRadius: normalize(10),
  },
  title: {
    fontFamily: Gilroy.Medium,
    fontSize: normalize(16),
    lineHeight: normalize(22),
    textAlign: 'center',
  },
  number: {
    fontFamily: Gilroy.Bold,
    fontSize: normalize(26),
    lineHeight: normalize(32),
    textAlign: 'center',
  },
});
