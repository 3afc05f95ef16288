import { web } from '@app/components/kit/web';
import { Dimensions, StyleSheet, View } from 'react-native';

const paints = ['#FFD54A', '#FF7A6B', '#6FD3FF', '#B79BFF', '#7CE0A3'];

/** Where a piece falls, when and how long, spread so that no two look alike. */
const pieces = Array.from({ length: 28 }, (_, n) => ({
  left: `${(n * 37 + 5) % 100}%` as const,
  size: 5 + ((n * 5) % 5),
  delay: (n * 173) % 1800,
  time: 2600 + ((n * 311) % 1700),
  paint: paints[n % paints.length],
}));

const { height } = Dimensions.get('window');

/** A handful of paper that falls once over the greeting. */
export const Confetti = () => (
  <View pointerEvents="none" style={[StyleSheet.absoluteFill, { overflow: 'hidden' }]}>
    {pieces.map(({ left, size, delay, time, paint }, n) => (
      <View
        key={n}
        style={[
          styles.piece,
          { left, width: size, height: size * 1.8, backgroundColor: paint },
          web({ animationDelay: `${delay}ms`, animationDuration: `${time}ms` }),
        ]}
      />
    ))}
  </View>
);

const fall = {
  from: { transform: 'translateY(0) rotateZ(0deg) rotateX(0deg)' },
  to: { transform: `translateY(${height + 60}px) rotateZ(400deg) rotateX(900deg)` },
};

const styles = StyleSheet.create({
  piece: {
    position: 'absolute',
    top: -30,
    borderRadius: 1.5,
    animationKeyframes: fall,
    animationTimingFunction: 'linear',
    animationFillMode: 'both',
  },
});
