import { StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_WHITE } from '@/theme/colors';
import { Gilroy } from '@/theme/fonts';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';

type Props = {
  title?: string;
  text: string;
  buttonText?: string;
  onPress: () => void;
  /** "HomeKyc" gives "HomeKycTitleTextID" and so on. */
  testIds: string;
};

/** Something the subscriber should know, and the step that it asks for. */
export const NoticeBox = ({
  title,
  text,
  buttonText = strings('view_details_button'),
  onPress,
  testIds,
}: Props) => (
  <View style={styles.box}>
    {title && (
      <AppText style={styles.title} testID={`${testIds}TitleTextID`}>
        {title}
      </AppText>
    )}
    <AppText style={styles.text} testID={`${testIds}InformationTextID`}>
      {text}
    </AppText>
    <Button
      text={buttonText}
      style={styles.button}
      textStyle={styles.buttonText}
      onPress={onPress}
      testID={`${testIds}DetailsButtonID`}
    />
  </View>
);

/** Stands in the place of what could not be read. */
export const FailureNotice = ({ onRetry, testIds }: { onRetry: () => void; testIds: string }) => (
  <NoticeBox
    text={strings('error_generic_message')}
    buttonText={strings('try_again')}
    onPress={onRetry}
    testIds={testIds}
  />
);

const styles = StyleSheet.create({
  box: { padding: normalize(18), borderRadius: normalize(18), backgroundColor: COLOR_WHITE },
  title: { marginBottom: normalize(6), fontFamily: Gilroy.Bold, fontSize: normalize(18) },
  text: { fontFamily: Gilroy.Medium, fontSize: normalize(15) },
  button: { width: '100%', height: normalize(42), marginTop: normalize(14) },
  buttonText: { fontFamily: Gilroy.Bold, fontSize: normalize(15) },
});
