import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { keycloakBaseUrl } from '@/services/environment';

const fetchGuestToken = () =>
  fetch(`${keycloakBaseUrl}realms/qelo/protocol/openid-connect/token`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    body: 'grant_type=client_credentials&client_id=app-client&client_secret=local&scope=offline_access',
  });

export const Root = () => {
  const [hasToken, setHasToken] = useState(false);
  useEffect(() => {
    fetchGuestToken().then(({ ok }) => setHasToken(ok));
  }, []);
  return (
    <View style={styles.screen}>
      <Text testID="firstScreen">{hasToken ? 'Welcome to Tazu' : 'One moment'}</Text>
    </View>
  );
};

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
