import type { ComponentProps } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { PlanCombination } from '@/features/catalogue/state/catalogue';
import { PlanItemDetail } from '@/features/plans/shared/PlanItemDetail';
import { isAppLangKurdish, strings } from '@/i18n/locale';
import { COLOR_WHITE } from '@/theme/colors';
import { normalize } from '@/theme/sizes';
import { Carousel } from '@/ui/Carousel';
import { useAppWindow } from '@/ui/hooks/useAppWindow';
import type { CarouselHint } from './useCarouselHint';

type Card = Omit<ComponentProps<typeof PlanItemDetail>, 'componentData'>;

export function PlanCarousel({
  plans,
  hint,
  ...card
}: Card & { plans: PlanCombination[]; hint: CarouselHint }) {
  const { width } = useAppWindow();
  const chosen = plans.findIndex(({ combinationId }) => combinationId === card.selectedItem?.combinationId);
  if (!plans.length) {
    return (
      <ActivityIndicator
        color={COLOR_WHITE}
        accessibilityLabel={strings('loader_loading_message')}
        style={styles.waiting}
      />
    );
  }
  return (
    <View collapsable={false} pointerEvents={hint.isSliding ? 'none' : 'auto'}>
      <Carousel
        width={width - normalize(32)}
        itemWidth={normalize(isAppLangKurdish() ? 200 : 180)}
        gap={normalize(10)}
        firstShown={Math.max(0, chosen)}
        slide={hint.slide}
        testID="planCarouselId"
      >
        {plans.map(plan => (
          <PlanItemDetail key={plan.combinationId} {...card} componentData={plan} />
        ))}
      </Carousel>
    </View>
  );
}

const styles = StyleSheet.create({ waiting: { height: 200 } });
