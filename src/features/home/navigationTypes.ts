import type { ParamListBase } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';

export type HomeNavigation = StackNavigationProp<ParamListBase>;
