import { useState } from 'react';
import { View } from 'react-native';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { enhance as Enhanced } from '@/ui/enhance';
import { DotRow } from '@/ui/loaders/DotRow';
import { Loader } from '@/ui/loaders/Loader';
import { LoaderV2 } from '@/ui/loaders/LoaderV2';
import { Sample, Samples } from '../Sample';

export const Waiting = () => {
  const [shown, setShown] = useState('');
  const show = (name: string) => {
    setShown(name);
    setTimeout(() => setShown(''), 1500);
  };
  return (
    <Samples>
      <Button text="Loader" testID="Loader" onPress={() => show('Loader')} />
      <Loader loading={shown === 'Loader'} />
      <Button text="LoaderV2" testID="LoaderV2" onPress={() => show('LoaderV2')} />
      <LoaderV2 loading={shown === 'LoaderV2'} />
      <Sample name="DotRow" dark>
        <DotRow size={15} color="white" />
      </Sample>
      <Sample name="enhance">
        <View style={{ height: 160 }}>
          <Enhanced>
            <AppText style={{ margin: 20 }}>enhance</AppText>
          </Enhanced>
        </View>
      </Sample>
    </Samples>
  );
};
