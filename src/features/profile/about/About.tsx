import { ScrollView } from 'react-native';
import { strings } from '@/i18n/locale';
import { images } from '@/theme/images';
import { AppText } from '@/ui/AppText';
import { pageStyles } from '../shared/pageStyles';
import { SettingsPage } from '../shared/SettingsPage';

const { about: Illustration } = images.svgImages;

export const About = () => (
  <SettingsPage title="about_qelo">
    <Illustration style={[pageStyles.centred, pageStyles.apart]} />
    <ScrollView contentContainerStyle={pageStyles.content}>
      <AppText style={pageStyles.text}>{strings('about_msg')}</AppText>
    </ScrollView>
  </SettingsPage>
);
