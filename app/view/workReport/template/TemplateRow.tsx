import { DividerLine } from '@app/components/formRow';
import { SwipeRow } from '@app/components/kit/SwipeRow';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ReportTemplate } from './templates';

type Handler = (template: ReportTemplate) => void;

interface TemplateRowProps {
  template: ReportTemplate;
  onPress: Handler;
  onEdit: Handler;
  onRemove: Handler;
}

const ACTION = 60;

/** A template; a swipe shows what can be done with it. */
export function TemplateRow({ template, onPress, onEdit, onRemove }: TemplateRowProps) {
  const { title, isSystem, disableLeftSwipe } = template;
  const action = (text: string, backgroundColor: string, handler: Handler) => (
    <TouchableOpacity
      role="button"
      style={[styles.action, { backgroundColor }]}
      onPress={() => handler(template)}
    >
      <Text style={styles.actionText}>{text}</Text>
    </TouchableOpacity>
  );
  return (
    <SwipeRow
      disabled={disableLeftSwipe}
      rightOpenValue={isSystem ? -ACTION : -2 * ACTION}
      hidden={
        <View style={styles.actions}>
          {action('修改', color.primary, onEdit)}
          {!isSystem && action('删除', color.addressBookText1, onRemove)}
        </View>
      }
    >
      <TouchableOpacity role="button" style={styles.row} onPress={() => onPress(template)}>
        <View style={styles.badge}>
          <Text allowFontScaling={false} style={styles.actionText}>
            {title?.[0]}
          </Text>
        </View>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
      </TouchableOpacity>
      <DividerLine style={{ marginLeft: 60 }} />
    </SwipeRow>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 55, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  badge: {
    width: 32,
    height: 32,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.primary,
  },
  title: { flex: 1, minWidth: 0, marginLeft: 12, fontSize: 16, lineHeight: 24, color: color.textPrimary },
  actions: { flex: 1, flexDirection: 'row' },
  action: { width: ACTION, alignItems: 'center', justifyContent: 'center' },
  actionText: { fontSize: 15, color: color.textPureWhite },
});
