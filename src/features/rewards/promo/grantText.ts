import { strings } from '@/i18n/locale';
import { formate } from '@/services/format/formate';
import { getDataValueInMBorGBText } from '@/services/format/prices';
import type { Commands } from '../state/coupon';

const NOTHING: Commands = { addVoice: { amount: 0 }, addData: { amount: 0 }, addCredit: { amount: 0 } };

const said = (granted: Commands[keyof Commands], say: (amount: number | string) => string) =>
  granted?.amount === undefined || granted.amount === null ? [] : [say(granted.amount)];

export const grantText = (commands: Commands | null) => {
  const { addVoice, addData, addCredit } = commands ?? NOTHING;
  return [
    ...said(addVoice, minutes => formate(strings('minutes'), minutes)),
    ...said(addData, getDataValueInMBorGBText),
    ...said(addCredit, credit => formate(strings('plan_booster_iqd'), credit)),
  ].join(', ');
};
