import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { AppStorage } from '@/services/storage/AppStorage';
import { getUserCredential, type UserCredential } from '@/services/storage/credentials';
import { isValidIdentifier } from '../state/userName';

const readCredential = async () => (await getUserCredential().catch(() => false as const)) || undefined;

/** What the user types, and what the phone has kept of the last sign-in. */
export function useLoginForm(userEmail = '') {
  const [identifier, setIdentifier] = useState(userEmail);
  const [password, setPassword] = useState('');
  const [rememberMe, setRememberMe] = useState(false);
  const [credential, setCredential] = useState<UserCredential>();
  const [isMessageHidden, setIsMessageHidden] = useState(true);
  const wasRead = useRef(false);
  const filledPassword = useRef<string>(undefined);

  useFocusEffect(
    useCallback(() => {
      const fillIn = async ({ username, password: stored }: UserCredential) => {
        const isRemembered = (await AppStorage.getRememberMeFlag().catch(() => null)) === true;
        setRememberMe(isRemembered);
        if (!isRemembered) return;
        setIdentifier(username);
        setPassword(stored);
        filledPassword.current = stored;
      };

      // A password that was reset meanwhile has taken the stored one with it.
      readCredential().then(async stored => {
        setCredential(stored);
        if (!stored) setPassword(current => (current === filledPassword.current ? '' : current));
        else if (!wasRead.current) await fillIn(stored);
        wasRead.current = true;
      });
    }, []),
  );

  const isIdentifierValid = isValidIdentifier(identifier);

  const checkLoginEnabled = () => identifier.trim() !== '' && password !== '';

  return {
    identifier,
    setIdentifier,
    password,
    setPassword,
    rememberMe,
    toggleRememberMe: () => setRememberMe(!rememberMe),
    credential,
    // A browser may fill in a right one without a touch of the field.
    isMessageHidden: isMessageHidden || isIdentifierValid,
    hideMessage: () => setIsMessageHidden(true),
    checkEmail: () => setIsMessageHidden(false),
    isReady: checkLoginEnabled() && isIdentifierValid,
  };
}
