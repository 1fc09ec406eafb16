import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { useAppNavigation } from '@/services/navigation';
import { BRAND_GUIDE_PINK, COLOR_WHITE, VIOLET_COLOR_V2 } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/ButtonV2';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { OnBoardingNewheader } from '@/ui/headers/OnBoardingNewheader';
import { stepper as Stepper } from '@/ui/headers/stepper';
import { LabelledTextInput } from '@/ui/inputs/LabelledTextInput';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';

type Props = {
  title: string;
  titleTestId?: string;
  subtitle?: string;
  /** The step of the progress bar, from 0. */
  step?: number;
  children: ReactNode;
};

/** The violet page of a newcomer's personal details. */
export function AccountPage({ title, titleTestId = 'acInfoId', subtitle, step = 1, children }: Props) {
  const navigation = useAppNavigation();
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar backgroundColor={VIOLET_COLOR_V2} />
      <OnBoardingNewheader navigation={navigation} careVisible />
      <KeyboardAwareScrollView bounces={false} contentContainerStyle={styles.content}>
        <Stepper activeIndex={step} />
        <View style={styles.heading}>
          <AppText role="heading" style={styles.title} testID={titleTestId}>
            {title}
          </AppText>
          {!!subtitle && (
            <AppText style={styles.subtitle} testID="acInfoId">
              {subtitle}
            </AppText>
          )}
        </View>
        {children}
      </KeyboardAwareScrollView>
    </View>
  );
}

/** A field of an `AccountPage`. It shows its `error` while there is one. */
export const FormField = (props: ComponentProps<typeof LabelledTextInput>) => (
  <LabelledTextInput
    labelStyle={accountStyles.label}
    errorStyle={accountStyles.error}
    isError={!!props.error}
    {...props}
  />
);

/** The button at the foot of an `AccountPage`. */
export const ContinueButton = (props: ComponentProps<typeof Button>) => (
  <View style={styles.foot}>
    <Button
      text={strings('continue')}
      style={styles.button}
      inActiveStyle={styles.button}
      testID="acNextId"
      {...props}
    />
  </View>
);

const line = { marginTop: 6, marginBottom: 0, fontSize: normalize(14), textAlign: 'left' } as const;

export const accountStyles = StyleSheet.create({
  label: {
    marginBottom: 6,
    fontFamily: Gilroy.Semibold,
    fontSize: normalize(16),
    color: COLOR_WHITE,
    textAlign: 'left',
  },
  note: { ...line, fontFamily: Gilroy.Medium, color: COLOR_WHITE },
  // Red cannot be read on violet.
  error: { ...line, fontFamily: Gilroy.Semibold, color: BRAND_GUIDE_PINK },
});

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: VIOLET_COLOR_V2 },
  content: {
    flexGrow: 1,
    gap: normalize(16),
    paddingHorizontal: normalize(24),
    paddingBottom: normalize(24),
  },
  heading: { gap: 6, marginVertical: normalize(8) },
  title: { fontFamily: Gilroy.Bold, fontSize: normalize(26), color: COLOR_WHITE, textAlign: 'left' },
  subtitle: { fontFamily: Gilroy.Medium, fontSize: normalize(16), color: COLOR_WHITE, textAlign: 'left' },
  button: { width: '100%' },
  foot: { marginTop: 'auto' },
});
