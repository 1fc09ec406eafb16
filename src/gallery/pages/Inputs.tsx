import { useState } from 'react';
import { strings } from '@/i18n/locale';
import { CodeTextInput } from '@/ui/inputs/CodeTextInput';
import { LabelledTextInput } from '@/ui/inputs/LabelledTextInput';
import { PasswordInput } from '@/ui/inputs/PasswordInput';
import { TextInputField } from '@/ui/inputs/TextInputField';
import { Sample, Samples } from '../Sample';

export const Inputs = () => {
  const [text, setText] = useState('');
  const [password, setPassword] = useState('');
  return (
    <Samples>
      <Sample name="TextInputField">
        <TextInputField
          testId="field"
          placeholder={strings('back_text')}
          value={text}
          onChangeText={setText}
        />
      </Sample>
      <Sample name="PasswordInput">
        <PasswordInput
          titleText={strings('whoops')}
          testID="password"
          value={password}
          onChangeText={setPassword}
        />
      </Sample>
      <Sample name="PasswordInput with an error">
        <PasswordInput
          titleText={strings('whoops')}
          value="secret"
          onChangeText={() => {}}
          errorText={strings('error_generic_message')}
        />
      </Sample>
      <Sample name="LabelledTextInput">
        <LabelledTextInput label={strings('back_text')} value={text} onChangeText={setText} />
      </Sample>
      <Sample name="LabelledTextInput with an error">
        <LabelledTextInput
          label={strings('back_text')}
          placeholder={strings('back_text')}
          isError
          error={strings('error_generic_message')}
        />
      </Sample>
      <Sample name="CodeTextInput">
        <CodeTextInput placeholder={strings('back_text')} value={text} onChangeText={setText} />
      </Sample>
    </Samples>
  );
};
