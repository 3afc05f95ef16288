import { color } from '@app/services/theme';
import { ActivityIndicator, ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';

/** A configuration of the work tab: its cards and apps. */
export interface WorkPlatform {
  code: string;
  name: string;
  /** The user's current one. */
  isSelect?: boolean;
  isDefault?: boolean;
  /** The user has chosen its cards already. */
  isSetCard?: boolean;
}

interface WorkbenchColumnProps {
  workbenches: WorkPlatform[];
  /** Code of the one that is being switched to. */
  pending?: string;
  height: number;
  onPress: (workbench: WorkPlatform) => void;
}

/** The current workbench, then the others as the server lists them. */
function inOrder(workbenches: WorkPlatform[]) {
  const current = workbenches.filter(({ isSelect }) => isSelect).slice(-1);
  return [...current, ...workbenches.filter(({ isSelect }) => !isSelect)];
}

const inLines = (name = '') => (name.length < 4 ? name : `${name.slice(0, 2)}\n${name.slice(2)}`);

export function WorkbenchColumn({ workbenches, pending, height, onPress }: WorkbenchColumnProps) {
  return (
    <ScrollView showsVerticalScrollIndicator={false} style={[styles.column, { height }]}>
      {inOrder(workbenches).map((workbench) => {
        const { code, name, isSelect } = workbench;
        const text = isSelect ? color.textPureWhite : color.workPassText;
        return (
          <TouchableOpacity
            key={code}
            role="button"
            aria-selected={!!isSelect}
            accessibilityLabel={name}
            onPress={() => onPress(workbench)}
            style={[
              styles.box,
              { backgroundColor: isSelect ? color.workPassBg : color.colorBgTransparentPrimary3 },
            ]}
          >
            {code === pending ? (
              <ActivityIndicator color={text} />
            ) : (
              <Text style={[styles.name, { color: text }]}>{inLines(name)}</Text>
            )}
          </TouchableOpacity>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  column: { flexGrow: 0, flexShrink: 0, width: '25%' },
  box: {
    minWidth: 54,
    minHeight: 62,
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: 9,
    marginBottom: 12,
    paddingHorizontal: 2,
    paddingVertical: 6,
    borderRadius: 8,
  },
  name: { fontSize: 13, lineHeight: 18, fontWeight: 'bold', textAlign: 'center' },
});
