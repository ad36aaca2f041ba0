import { Platform, StyleSheet, View } from 'react-native';
import { type Route, TabView, type TabViewProps } from 'react-native-tab-view';
import { inertWhen } from '../basic/inertWhen';

/** Tabs with swipeable pages. Hidden pages can't be reached by keyboard. */
export function SwipedTabs<Tab extends Route>({
  renderScene,
  ...tabs
}: Omit<TabViewProps<Tab>, 'style'>) {
  const { index, routes } = tabs.navigationState;
  return (
    <TabView
      {...tabs}
      // Otherwise browsers scroll the view sideways to a focused or clicked element while a page
      // slides in.
      style={Platform.OS === 'web' && ({ overflow: 'clip' } as object)}
      renderScene={(scene) => (
        <View style={styles.page} {...inertWhen(scene.route.key !== routes[index]?.key)}>
          {renderScene(scene)}
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
