// The smallest possible app on the same libraries: one text on one screen, using everything that
// the app's first screen depends on, but none of the app's own code.
import 'expo';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import axios from 'axios';
import { observer } from 'mobx-react-lite';
import { types } from 'mobx-state-tree';
import { useEffect } from 'react';
import { AppRegistry, Text, View } from 'react-native';
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Path } from 'react-native-svg';

const Stack = createNativeStackNavigator();

/**
 * Lives outside the components, so Home reads it without a provider. The text is changed through
 * an action, since a mobx-state-tree model rejects other writes by default.
 */
const store = types
  .model({ text: '' })
  .actions((self) => ({
    setText(text: string) {
      self.text = text;
    },
  }))
  .create();

/**
 * The safe area provider has to surround Home, which reads the insets.
 */
function App() {
  return (
    <SafeAreaProvider>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="Home" component={Home} />
        </Stack.Navigator>
      </NavigationContainer>
    </SafeAreaProvider>
  );
}

/**
 * The observer renders Home again when the text changes. The first render returns null and starts
 * the request; a status of 200 sets the text to 안녕하세요 200, and only then does the element marked
 * shown appear.
 */
const Home = observer(function Home() {
  const { top } = useSafeAreaInsets();
  useEffect(() => {
    axios.get('/v3/app/config').then(({ status }) => store.setText(`안녕하세요 ${status}`));
  }, []);
  if (!store.text) return null;
  return (
    <View testID="shown" style={{ marginTop: top }}>
      <Svg width={24} height={24}>
        <Path d="M4 4h16v16H4z" />
      </Svg>
      <Text>{store.text}</Text>
    </View>
  );
});

// Registration comes first, because runApplication looks up the component by this name.
AppRegistry.registerComponent('empty', () => App);
AppRegistry.runApplication('empty', { rootTag: document.getElementById('root') });
