import { Platform, Switch, type SwitchProps } from 'react-native';
import { COLOR_WHITE, SWITCH_DEFAULT, VIOLET_COLOR } from '@/theme/colors';

// A browser's switch has a name of its own for the knob that is on.
const knobInBrowsers = Platform.select({ web: { activeThumbColor: VIOLET_COLOR } });

// On iPhones the toolkit's switch stands at the top of its row.
const placedByRow = { alignSelf: 'auto' } as const;

/** A switch whose knob is violet while it is on. `thumbColor` is that of the knob that is off. */
export const AppSwitch = ({ thumbColor = COLOR_WHITE, style, ...rest }: SwitchProps) => (
  <Switch
    {...knobInBrowsers}
    {...rest}
    style={[placedByRow, style]}
    thumbColor={rest.value ? VIOLET_COLOR : thumbColor}
    trackColor={{ false: SWITCH_DEFAULT, true: SWITCH_DEFAULT }}
  />
);
