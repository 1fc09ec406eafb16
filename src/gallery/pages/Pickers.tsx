import { useRef, useState } from 'react';
import { View } from 'react-native';
import { strings } from '@/i18n/locale';
import { AppText } from '@/ui/AppText';
import { Button } from '@/ui/buttons/Button';
import { ItemScroller } from '@/ui/ItemScroller';
import { dial } from '@/ui/ItemScroller/dial';
import { Label, RangeSlider, type RangeSliderHandle, usualParts } from '@/ui/RangeSlider';
import { report, reports } from '../events';
import { Sample, Samples } from '../Sample';

const DATA = ['5', '10', '20', '50', '-1', '-2'];

const DataScroller = ({ isScrollerDisabled = false }) => {
  const [index, setIndex] = useState(0);
  const data = dial(DATA, index, setIndex);
  return (
    <ItemScroller
      {...data}
      progress={100}
      isScrollerDisabled={isScrollerDisabled}
      onIndexChange={to => {
        report('rest', to);
        data.onIndexChange(to);
      }}
      onScrollBeginDrag={reports('touch')}
      onScrollEndDrag={reports('end')}
    />
  );
};

const Amount = () => {
  const slider = useRef<RangeSliderHandle>(null);
  const [amount, setAmount] = useState(0);
  return (
    <View style={{ alignItems: 'center' }}>
      <RangeSlider
        {...usualParts}
        ref={slider}
        testID="slider"
        accessibilityLabel={strings('home_screen_transfer_credit')}
        aria-valuetext={`${amount * 500} ${strings('iqd')}`}
        style={{ width: 282, height: 80 }}
        min={1}
        max={15}
        step={1}
        disableRange
        floatingLabel
        onValueChanged={setAmount}
        renderLabel={() => <Label text={`${amount * 500} ${strings('iqd')}`} />}
      />
      <AppText testID="amount">{amount}</AppText>
      <View style={{ flexDirection: 'row', gap: 8 }}>
        <Button text="-" testID="less" style={{ width: 60 }} onPress={() => slider.current?.step(false)} />
        <Button text="+" testID="more" style={{ width: 60 }} onPress={() => slider.current?.step()} />
        <Button text="reset" testID="reset" style={{ width: 90 }} onPress={() => slider.current?.reset(1)} />
      </View>
    </View>
  );
};

export const Pickers = () => (
  <Samples>
    <Sample name="ItemScroller, disabled beside it">
      <View style={{ flexDirection: 'row', justifyContent: 'space-evenly', marginVertical: 20 }}>
        <DataScroller />
        <DataScroller isScrollerDisabled />
      </View>
    </Sample>
    <Sample name="RangeSlider, one thumb" dark>
      <Amount />
    </Sample>
    <Sample name="RangeSlider, a range" dark>
      <RangeSlider
        {...usualParts}
        accessibilityLabel={strings('data')}
        min={0}
        max={10}
        step={1}
        low={2}
        high={8}
        onValueChanged={reports('range')}
      />
    </Sample>
  </Samples>
);
