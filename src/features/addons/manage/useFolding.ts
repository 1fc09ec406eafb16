import { useState } from 'react';
import { LayoutAnimation } from 'react-native';
import { useOnChange } from '@/ui/hooks/timing';

type List = 'manage' | 'subscribe';

/**
 * Which of the two lists is open. With each new answer that is the one of the held add-ons, if there are any;
 * but a selection is never folded away unasked.
 */
export function useFolding(hasActive: boolean, selectedCount: number, answers: object) {
  const [wanted, setWanted] = useState<List | 'none'>();
  const open = hasActive ? (wanted ?? 'manage') : 'subscribe';

  useOnChange(answers, () => !selectedCount && setWanted(undefined));
  useOnChange(selectedCount, (count, before) => count > before && setWanted('subscribe'));

  const flip = (list: List) => {
    LayoutAnimation.easeInEaseOut();
    setWanted(open === list ? 'none' : list);
  };
  return { open, flip };
}
