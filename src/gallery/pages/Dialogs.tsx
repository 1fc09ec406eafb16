import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { GENERIC_ERROR_SCREEN } from '@/services/routes';
import { button as Button } from '@/ui/buttons/OnboardingButton';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { Loader } from '@/ui/loaders/Loader';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { ErrorBottomSheet } from '@/ui/sheets/ErrorBottomSheet';
import type { SheetHandle } from '@/ui/sheets/Sheet';
import { SuccessBottomSheet } from '@/ui/sheets/SuccessBottomSheet';
import { Samples } from '../Sample';

/** Sheets and a loader that meet each other. */
export const Dialogs = () => {
  const navigation = useNavigation<any>();
  const form = useRef<SheetHandle>(null);
  const inner = useRef<SheetHandle>(null);
  const error = useRef<SheetHandle>(null);
  const [isLoading, setIsLoading] = useState(false);

  const askServer = (then?: () => void) => {
    setIsLoading(true);
    setTimeout(() => {
      setIsLoading(false);
      then?.();
    }, 3000);
  };
  const replace = () => {
    form.current?.close();
    error.current?.open();
  };
  const pay = () => {
    form.current?.close();
    askServer(() => error.current?.open());
  };

  return (
    <Samples>
      <Button text="Open" testID="open" onPress={() => form.current?.open()} />
      <BottomSheet ref={form} name="Form">
        <TextInputField testId="field" placeholder="Stays as it was typed" />
        <Button text="A loader over this" testID="load" onPress={() => askServer()} />
        <Button text="A sheet over this" testID="inner" onPress={() => inner.current?.open()} />
        <Button
          text="A screen over this"
          testID="cover"
          onPress={() => navigation.navigate(GENERIC_ERROR_SCREEN)}
        />
        <Button text="A sheet in its place" testID="replace" onPress={replace} />
        <Button text="A loader, then a sheet" testID="pay" onPress={pay} />
        <SuccessBottomSheet ref={inner} message="Inner" />
      </BottomSheet>
      <ErrorBottomSheet ref={error} message="Next" />
      <Loader loading={isLoading} />
    </Samples>
  );
};
