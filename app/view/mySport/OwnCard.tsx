import { LinearGradient } from '@app/components/kit/LinearGradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** The colours of the user's steps. */
export const warm = ['#FFA924', '#FF7919'];

interface OwnCardProps {
  style: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** The ground under what the user has walked today. */
export const OwnCard = (props: OwnCardProps) => (
  <LinearGradient {...props} colors={warm} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} />
);
