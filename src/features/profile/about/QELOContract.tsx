import { Linking, ScrollView, StyleSheet, View } from 'react-native';
import { strings } from '@/i18n/locale';
import type { TextKey } from '@/i18n/texts/types';
import { logError } from '@/services/logger';
import type { ScreenProps } from '@/services/navigation';
import { settings } from '@/services/settings';
import { COLOR_WHITE } from '@/theme/colors';
import { images } from '@/theme/images';
import { normalize } from '@/theme/sizes';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { pageStyles } from '../shared/pageStyles';

const { termsCondition: Illustration } = images.svgImages;

type Link = { text: string; address: string };
type Paragraph = [text: TextKey, link?: Link];

const linkTo = (address: string): Link => ({ address, text: address.replace(/^\w+:\/\/(www\.)?|\/.*/g, '') });
const site = linkTo(settings.productSite);
const mail = { text: settings.supportEmail, address: `mailto:${settings.supportEmail}` };

const SECTIONS: [heading: TextKey, ...Paragraph[]][] = [
  [
    'terms_and_condition_header_one',
    ['terms_and_condition_sub_one'],
    ['terms_and_condition_sub_one_line_five', site],
  ],
  ['terms_and_condition_header_two', ['terms_and_condition_sub_two']],
  ['terms_and_condition_header_three', ['terms_and_condition_sub_three']],
  ['terms_and_condition_header_five', ['terms_and_condition_sub_five']],
  [
    'terms_and_condition_header_six',
    ['terms_and_condition_sub_six_line_one', site],
    ['terms_and_condition_sub_six_line_two', linkTo(settings.supportSite)],
    ['terms_and_condition_sub_six_line_three', mail],
    ['terms_and_condition_sub_six_line_four'],
  ],
  ['terms_and_condition_header_seven', ['terms_and_condition_sub_seven']],
  ['terms_and_condition_header_eight', ['terms_and_condition_sub_eight']],
  ['terms_and_condition_header_nine', ['terms_and_condition_sub_nine']],
];

// The texts begin and end with line breaks of their own: here the layout keeps them apart.
const words = (key: TextKey) => strings(key).replace(/^\n+|\s+$/g, '');

/** The terms and conditions. */
export const QELOContract = ({ navigation }: ScreenProps<'QELO_CONTRACT'>) => (
  <View style={styles.page}>
    <View style={styles.top}>
      <Illustration width={120} height={100} />
      <AppText role="heading" style={[pageStyles.heading, styles.title]}>
        {strings('qelo_terms')}
      </AppText>
    </View>
    <ScrollView bounces={false} contentContainerStyle={pageStyles.content}>
      <AppText style={pageStyles.text}>{words('terms_and_condition_main')}</AppText>
      {SECTIONS.map(([heading, ...paragraphs]) => (
        <View key={heading} style={[pageStyles.apart, styles.section]}>
          <AppText role="heading" style={pageStyles.label}>
            {words(heading)}
          </AppText>
          {paragraphs.map(([text, link]) => (
            <AppText key={text} style={pageStyles.text}>
              {words(text)}{' '}
              {link && (
                <AppText
                  role="link"
                  style={[pageStyles.text, styles.link]}
                  onPress={() => Linking.openURL(link.address).catch(logError)}
                >
                  {link.text}
                </AppText>
              )}
            </AppText>
          ))}
        </View>
      ))}
    </ScrollView>
    <Button text={strings('terms_and_condition_back')} onPress={navigation.goBack} testID="contractBack" />
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingVertical: normalize(20), backgroundColor: COLOR_WHITE },
  top: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: normalize(10) },
  title: { flex: 1 },
  section: { gap: normalize(8) },
  link: { textDecorationLine: 'underline' },
});
