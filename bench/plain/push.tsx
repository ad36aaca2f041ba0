// A screen that opens another one, which only shows a text.
import 'expo';
import { NavigationContainer, useNavigation } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { AppRegistry, Pressable, Text } from 'react-native';

/**
 * Registers two screens in a native stack with its default header. `Start` comes first and is
 * therefore the initial one; its button pushes `Empty`, whose test ID tells that it is there.
 */
const Stack = createNativeStackNavigator();

function Start() {
  // The type accepts any string, so the compiler won't notice if 'Empty' no longer matches the
  // screen's name.
  const navigation = useNavigation<{ navigate: (name: string) => void }>();
  return (
    <Pressable accessibilityRole="button" onPress={() => navigation.navigate('Empty')}>
      <Text>열기</Text>
    </Pressable>
  );
}

const Empty = () => <Text testID="shown">빈 화면</Text>;

const App = () => (
  <NavigationContainer>
    <Stack.Navigator>
      <Stack.Screen name="Start" component={Start} />
      <Stack.Screen name="Empty" component={Empty} />
    </Stack.Navigator>
  </NavigationContainer>
);

AppRegistry.registerComponent('push', () => App);
AppRegistry.runApplication('push', { rootTag: document.getElementById('root') });
