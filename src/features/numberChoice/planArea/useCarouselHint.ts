import { useIsFocused } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { AppStorage } from '@/services/storage/AppStorage';
import { useOnMount } from '@/ui/hooks/timing';

/** Once on a phone, the carousel slides to show that it has more plans. Meanwhile nothing can be pressed. */
export const useCarouselHint = () => {
  const [stage, setStage] = useState<'due' | 'sliding' | 'over'>('over');
  const isFocused = useIsFocused();
  useOnMount(
    () => void AppStorage.isPlanSelectionAnimationPlayed().then(isPlayed => isPlayed || setStage('due')),
  );

  const onAnimationStart = useCallback(() => {
    setStage('sliding');
    AppStorage.setPlanSelectionAnimationPlayed(true);
  }, []);
  const onAnimationEnd = useCallback(() => setStage('over'), []);

  return {
    isSliding: stage === 'sliding',
    slide: { disableAnimation: stage === 'over' || !isFocused, onAnimationStart, onAnimationEnd },
  };
};

export type CarouselHint = ReturnType<typeof useCarouselHint>;
