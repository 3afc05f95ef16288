import { PullScrollView } from '@app/components/kit/PullScrollView';
import { color } from '@app/services/theme';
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
  return (
    <PullScrollView scrollEnabled={scrollEnabled} style={styles.page} contentContainerStyle={{ padding: 16 }}>
      {notice ? (
        <View style={styles.part}>
          <Text style={styles.heading}>会议须知</Text>
          <Text style={[styles.text, styles.faint]}>{notice}</Text>
        </View>
      ) : null}
      {materials.length > 0 && (
        <View style={styles.part}>
          <Text style={styles.heading}>会议材料</Text>
          {materials.map((material, at) => (
            <TouchableOpacity
              key={at}
              role="link"
              style={styles.material}
              onPress={() => onMaterial(material)}
            >
              <Text style={[styles.text, styles.accent]}>{material.name}</Text>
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
  heading: { marginBottom: 8, fontSize: 15, lineHeight: 22, fontWeight: '500', color: color.textPrimary },
  text: { fontSize: 14, lineHeight: 23 },
  material: { minHeight: 40, justifyContent: 'center' },
  page: { flex: 1, backgroundColor: color.container },
  faint: { color: color.textFive },
  accent: { color: color.primary },
});
