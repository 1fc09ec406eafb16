import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useAppNavigation } from '@/services/navigation';
import { COLOR_TIME_SLOT } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { FocusAwareStatusBar } from '@/ui/FocusAwareStatusBar';
import { LoginHeader } from '@/ui/headers/LoginHeader';
import { KeyboardAwareScrollView } from '@/ui/KeyboardAwareScrollView';
import { formStyles } from './formStyles';

type Props = {
  /** In place of the light status bar and header. */
  top?: ReactNode;
  children: ReactNode;
};

/** The light page of a form, which keeps clear of the keyboard. */
export function FormPage({ top, children }: Props) {
  const navigation = useAppNavigation();
  return (
    <View style={formStyles.page}>
      {top ?? (
        <>
          <FocusAwareStatusBar backgroundColor={COLOR_TIME_SLOT} />
          <LoginHeader navigation={navigation} />
        </>
      )}
      <KeyboardAwareScrollView
        extraHeight={normalize(100)}
        bounces={false}
        contentContainerStyle={formStyles.content}
      >
        {children}
      </KeyboardAwareScrollView>
    </View>
  );
}
