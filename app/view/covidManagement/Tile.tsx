import { Image } from '@app/components/kit/Image';
import type { ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, Text, TouchableOpacity } from 'react-native';

interface TileProps {
  title: string;
  picture: ImageSourcePropType;
  onPress: () => void;
  /** Lies over the picture. */
  children?: ReactNode;
}

/** A way on, as a picture with its name. */
export const Tile = ({ title, picture, onPress, children }: TileProps) => (
  <TouchableOpacity role="button" style={styles.tile} onPress={onPress}>
    <Image source={picture} style={StyleSheet.absoluteFill} />
    <Text style={styles.title}>{title}</Text>
    {children}
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  tile: { width: 311, height: 116 },
  title: {
    marginTop: 22,
    marginLeft: 20,
    fontSize: 17,
    lineHeight: 24,
    fontWeight: 'bold',
    color: '#ffffff',
  },
  column: { alignItems: 'center', gap: 14, paddingTop: 18, paddingBottom: 24 },
});

export const tileColumn = styles.column;
