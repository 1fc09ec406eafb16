import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { strings } from '@/i18n/locale';
import { COLOR_BLACK } from '@/theme/colors';
import { Header as InAppHeader } from '@/ui/headers/InAppHeader';
import { LoginHeader } from '@/ui/headers/LoginHeader';
import { OnBoardingNewheader } from '@/ui/headers/OnBoardingNewheader';
import { Header as PlainHeader } from '@/ui/headers/PlainHeader';
import { Header as StepHeader } from '@/ui/headers/StepHeader';
import { stepper as Stepper } from '@/ui/headers/stepper';
import { reports } from '../events';
import { Sample, Samples } from '../Sample';

export const Headers = () => {
  const navigation = useNavigation<any>();
  const title = strings('settings');
  return (
    <Samples>
      <Sample name="Header, in the app">
        <InAppHeader navigation={navigation} content={title} helpVisible onBackPress={reports('back')} />
      </Sample>
      <Sample name="Header, in the app: not curved">
        <InAppHeader navigation={navigation} content={title} isCurved={false} />
      </Sample>
      <Sample name="Header, in the app: delivery">
        <InAppHeader navigation={navigation} content={title} isCurved={false} isDelivery />
      </Sample>
      <Sample name="Header, plain">
        <PlainHeader navigation={navigation} showLoader />
      </Sample>
      <Sample name="LoginHeader">
        <LoginHeader
          navigation={navigation}
          content={title}
          headerTextStyle={{ color: COLOR_BLACK }}
          careVisible
          showLogoutProps
          logoutFromPollingScreen={reports('logout')}
        />
      </Sample>
      <Sample name="OnBoardingNewheader and stepper">
        <OnBoardingNewheader
          navigation={navigation}
          content={title}
          homeVisible
          showLogoutProps
          careVisible
        />
        <View style={{ padding: 12, backgroundColor: '#3D01BD' }}>
          <Stepper activeIndex={1} />
        </View>
      </Sample>
      <Sample name="stepper: first, last, all done" dark>
        <Stepper />
        <Stepper activeIndex={2} />
        <Stepper activeIndex={3} />
      </Sample>
      {[0, 1, 2, 3, 4, 5, 6, 7].map(step => (
        <Sample key={step} name={`Header, step ${step}`}>
          <StepHeader navigation={navigation} step={step} showLogoutProps={step === 1} />
        </Sample>
      ))}
    </Samples>
  );
};
