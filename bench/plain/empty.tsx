// The least that an app on the same libraries can be: one text in one screen.
import 'expo';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { AppRegistry, Text } from 'react-native';

const Stack = createNativeStackNavigator();

function App() {
  return (
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="Home" component={Home} />
      </Stack.Navigator>
    </NavigationContainer>
  );
}

function Home() {
  return <Text testID="shown">안녕하세요</Text>;
}

AppRegistry.registerComponent('empty', () => App);
AppRegistry.runApplication('empty', { rootTag: document.getElementById('root') });
