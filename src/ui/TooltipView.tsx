import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { VOTE_LABEL_COLOR } from '@/theme/colors';
import { AppText } from './AppText';

type Props = { color?: string; height?: number; width?: number; radius?: number; child?: ReactNode };

/** A small filled box; its sizes are not scaled. */
export const TooltipView = ({
  color = VOTE_LABEL_COLOR,
  height = 40,
  width = 120,
  radius = 2,
  child = <AppText>Hello tooltip</AppText>,
}: Props) => (
  <View style={[styles.box, { width, height, borderRadius: radius, backgroundColor: color }]}>{child}</View>
);

const styles = StyleSheet.create({ box: { alignItems: 'center', justifyContent: 'center' } });
