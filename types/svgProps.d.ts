import type { SvgProps as Props } from 'react-native-svg/lib/typescript/elements/Svg';

// The package's types for the browser leave this one out.
declare module 'react-native-svg' {
  export type SvgProps = Props;
}
