import { strings } from '@/i18n/locale';
import { Gilroy } from '@/theme/fonts';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { Button as ButtonV2 } from '@/ui/buttons/ButtonV2';
import { button as OnboardingButton } from '@/ui/buttons/OnboardingButton';
import { reports } from '../events';
import { Sample, Samples } from '../Sample';

export const Buttons = () => (
  <Samples>
    <Sample name="AppText">
      <AppText>{strings('error_generic_message')}</AppText>
      <AppText style={{ fontFamily: Gilroy.Bold, fontSize: 20 }}>2,500 {strings('iqd')}</AppText>
      <AppText style={{ fontFamily: Gilroy.Extrabold, textAlign: 'right' }}>{strings('whoops')}</AppText>
    </Sample>
    <Sample name="Button, first generation">
      <Button text={strings('back_text')} onPress={reports('Button')} testID="button" />
      <Button
        text={strings('back_text')}
        isActive={false}
        onPress={reports('inactive')}
        testID="inactiveButton"
      />
      <Button text={strings('back_text')} isShadow={false} />
    </Sample>
    <Sample name="Button, second generation" dark>
      <ButtonV2 text={strings('back_text')} onPress={reports('ButtonV2')} />
      <ButtonV2 text={strings('back_text')} isActive={false} />
      <ButtonV2 text={strings('back_text')} isShadow style={{ width: '95%' }} />
    </Sample>
    <Sample name="button, onboarding">
      <OnboardingButton
        text={strings('back_text')}
        onPress={() => reports('onboarding')()}
        testID="onboarding"
      />
      <OnboardingButton text={strings('back_text')} isActive={false} />
    </Sample>
  </Samples>
);
