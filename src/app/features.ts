import { feature as addons } from '@/features/addons/feature';
import { feature as catalogue } from '@/features/catalogue/feature';
import { feature as checkout } from '@/features/checkout/feature';
import { feature as delivery } from '@/features/delivery/feature';
import { feature as home } from '@/features/home/feature';
import { feature as line } from '@/features/line/feature';
import { feature as lineServices } from '@/features/lineServices/feature';
import { feature as newLine } from '@/features/newLine/feature';
import { feature as numberChoice } from '@/features/numberChoice/feature';
import { feature as payments } from '@/features/payments/feature';
import { feature as plans } from '@/features/plans/feature';
import { feature as portIn } from '@/features/portIn/feature';
import { feature as profile } from '@/features/profile/feature';
import { feature as rewards } from '@/features/rewards/feature';
import { feature as signIn } from '@/features/signIn/feature';
import { feature as topUp } from '@/features/topUp/feature';

/** Every feature of the app: a line here brings its slices and tasks, one in `laterScreens/all.ts` its screens. */
export const features = {
  signIn,
  catalogue,
  line,
  home,
  numberChoice,
  newLine,
  checkout,
  payments,
  delivery,
  plans,
  addons,
  topUp,
  portIn,
  profile,
  lineServices,
  rewards,
};
