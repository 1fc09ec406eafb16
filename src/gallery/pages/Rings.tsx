import { View } from 'react-native';
import { LIGHT_GREY_SHADE, LIGHT_VIOLET_COLOR, VIOLET_COLOR } from '@/theme/colors';
import { AppText } from '@/ui/AppText';
import { Load } from '@/ui/loaders/Load';
import { Loading } from '@/ui/loaders/Loading';
import { CircularSlider } from '@/ui/progress/CircularSlider';
import { LinearGradientProgress } from '@/ui/progress/LinearGradientProgress';
import { Sample, Samples } from '../Sample';

const usage = {
  startAngle: 0,
  segments: 25,
  strokeWidth: 11,
  radius: 50,
  gradientColorFrom: '#edff84',
  gradientColorTo: '#c3e211',
  bgCircleColor: LIGHT_GREY_SHADE,
};

export const Rings = () => (
  <Samples>
    <Sample name="CircularSlider: 0, 30, 100 percent">
      <View style={{ flexDirection: 'row', height: 150, marginHorizontal: -12 }}>
        {[0, 30, 100].map(percent => (
          <CircularSlider
            key={percent}
            {...usage}
            angleLength={percent * 0.06283}
            hasChild
            childView={() => <AppText>{percent}%</AppText>}
          />
        ))}
      </View>
    </Sample>
    <Sample name="CircularSlider: defaults, hue">
      <View style={{ height: 180 }}>
        <CircularSlider
          startAngle={0}
          angleLength={5}
          radius={70}
          strokeWidth={16}
          gradientColorFrom="red"
          gradientColorTo="blue"
          segments={25}
        />
      </View>
    </Sample>
    <Sample name="LinearGradientProgress: -5, 0, 4, 40, 100, 130, not a number">
      {[-5, 0, 4, 40, 100, 130, NaN].map((progress, index) => (
        <View key={index} style={{ marginBottom: 6, backgroundColor: 'white', padding: 4 }}>
          <LinearGradientProgress
            progress={progress}
            startGradientColor="#8130ff"
            endGradientColor="#c3e211"
          />
        </View>
      ))}
    </Sample>
    <Sample name="Loading, Load">
      <View style={{ flexDirection: 'row', gap: 20 }}>
        <Loading
          showBackCircle={false}
          ringWidth={10}
          linearGradientColor={[VIOLET_COLOR, LIGHT_VIOLET_COLOR, '#ffffff']}
        />
        <Load />
        <Load useAnimation={false} startDirection="top" direction={1} percentage={0.25} targetNum={25} />
      </View>
    </Sample>
  </Samples>
);
