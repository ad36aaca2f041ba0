// The search field, without a page around it.
import 'expo';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { AppRegistry } from 'react-native';
import { SearchField } from '../../src/components/search/SearchField';

/**
 * Mounts the app's search field as the only screen of a stack with a hidden header, so the
 * navigation context exists around it.
 */
const Stack = createNativeStackNavigator();

/**
 * The child function renders the field without passing it the navigation props.
 */
const App = () => (
  <NavigationContainer>
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Field">{() => <SearchField />}</Stack.Screen>
    </Stack.Navigator>
  </NavigationContainer>
);

AppRegistry.registerComponent('search', () => App);
AppRegistry.runApplication('search', { rootTag: document.getElementById('root') });
