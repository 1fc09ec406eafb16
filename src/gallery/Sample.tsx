import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

/** One state of a widget under its name. */
export const Sample = ({ name, dark, children }: { name: string; dark?: boolean; children: ReactNode }) => (
  <View style={[styles.sample, dark && styles.dark]}>
    <Text style={[styles.name, dark && styles.nameOnDark]}>{name}</Text>
    {children}
  </View>
);

export const Samples = ({ children }: { children: ReactNode }) => (
  <ScrollView style={styles.page} keyboardShouldPersistTaps="handled">
    {children}
  </ScrollView>
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#F6F6F6' },
  sample: { padding: 12, borderBottomWidth: 1, borderBottomColor: '#E0E0E0' },
  dark: { backgroundColor: '#3D01BD' },
  name: { marginBottom: 6, fontSize: 11, color: '#8A8A8A' },
  nameOnDark: { color: '#C9B8F5' },
});
