import { Platform, StyleSheet, View } from 'react-native';
import { type Route, TabView, type TabViewProps } from 'react-native-tab-view';
import { unseen } from '../basic/unseen';

/** Tabs above pages that are swiped. Nobody comes by keyboard to a page that isn't shown. */
export function SwipedTabs<Tab extends Route>({
  renderScene,
  ...tabs
}: Omit<TabViewProps<Tab>, 'style'>) {
  const { index, routes } = tabs.navigationState;
  return (
    <TabView
      {...tabs}
      // A browser would move all of it aside to show what is focused or clicked while it slides in.
      style={Platform.OS === 'web' && ({ overflow: 'clip' } as object)}
      renderScene={(scene) => (
        <View style={styles.page} {...unseen(scene.route.key !== routes[index]?.key)}>
          {renderScene(scene)}
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
