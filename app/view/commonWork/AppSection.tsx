/*
 * Draws a title with a wrapping row of cells below it and leaves the look of a cell to the caller.
 */
import type { AppMenuItem } from '@app/services/appMenus';
import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

interface AppSectionProps {
  title: string;
  apps: AppMenuItem[];
  /**
   * Goes straight into `map`, so it gets the index within this section and has to set the `key` on
   * what it returns.
   */
  renderApp: (item: AppMenuItem, index: number) => ReactNode;
}

/** Apps of one category under its name; nothing without apps. */
export function AppSection({ title, apps, renderApp }: AppSectionProps) {
  if (!apps.length) return null;
  return (
    <View>
      <Text style={styles.title}>{title}</Text>
      <View style={styles.apps}>{apps.map(renderApp)}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  title: {
    marginTop: 12,
    marginLeft: 16,
    marginBottom: 22,
    fontSize: 16,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
  apps: { flexDirection: 'row', flexWrap: 'wrap' },
});
