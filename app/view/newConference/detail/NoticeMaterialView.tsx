import { PullScrollView } from '@app/components/kit/PullScrollView';
import { appStyles } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { MaterialItem } from '../conference';
import { ListEnd } from './ListEnd';

interface NoticeMaterialViewProps {
  notice?: string;
  materials: readonly MaterialItem[];
  onMaterial: (material: MaterialItem) => void;
  scrollEnabled: boolean;
}

export function NoticeMaterialView({
  notice,
  materials,
  onMaterial,
  scrollEnabled,
}: NoticeMaterialViewProps) {
  const { color } = appStyles;
  const heading = [styles.heading, { color: color.textPrimary }];
  return (
    <PullScrollView
      scrollEnabled={scrollEnabled}
      style={{ flex: 1, backgroundColor: color.container }}
      contentContainerStyle={{ padding: 16 }}
    >
      {notice ? (
        <View style={styles.part}>
          <Text style={heading}>会议须知</Text>
          <Text style={[styles.text, { color: color.textFive }]}>{notice}</Text>
        </View>
      ) : null}
      {materials.length > 0 && (
        <View style={styles.part}>
          <Text style={heading}>会议材料</Text>
          {materials.map((material, at) => (
            <TouchableOpacity
              key={at}
              role="link"
              style={styles.material}
              onPress={() => onMaterial(material)}
            >
              <Text style={[styles.text, { color: color.primary }]}>{material.name}</Text>
            </TouchableOpacity>
          ))}
        </View>
      )}
      <ListEnd />
    </PullScrollView>
  );
}

const styles = StyleSheet.create({
  part: { marginBottom: 20 },
  heading: { marginBottom: 8, fontSize: 15, lineHeight: 22, fontWeight: '500' },
  text: { fontSize: 14, lineHeight: 23 },
  material: { minHeight: 40, justifyContent: 'center' },
});
