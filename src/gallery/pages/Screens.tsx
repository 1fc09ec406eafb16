import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Button } from '@/ui/buttons/Button';
import { NetworkModal } from '@/ui/screens/NetworkModal';
import { report } from '../events';
import { Samples } from '../Sample';

export const Screens = () => {
  const navigation = useNavigation<any>();
  const [isShown, setIsShown] = useState(false);
  return (
    <Samples>
      <Button text="NetworkModal" testID="NetworkModal" onPress={() => setIsShown(true)} />
      <NetworkModal
        showModal={isShown}
        onTryAgain={() => {
          report('try again');
          setIsShown(false);
        }}
      />
      <Button
        text="GenericError"
        testID="GenericError"
        onPress={() => navigation.navigate('GENERIC_ERROR_SCREEN', { screenName: 'Screens', extra: 1 })}
      />
      <Button
        text="GenericWebView"
        testID="GenericWebView"
        onPress={() => navigation.navigate('GENERIC_WEBVIEW', { webviewUrl: 'about:blank' })}
      />
    </Samples>
  );
};
