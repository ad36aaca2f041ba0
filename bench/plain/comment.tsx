// The field for a comment, without a page around it.
import 'expo';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useRef, useState } from 'react';
import { AppRegistry } from 'react-native';
import type { InputHandle } from '../../src/ui/input/CustomTextInput';
import { WritingBar } from '../../src/ui/writing/WritingBar';

/**
 * The bar's other callbacks have no effect, so only typing changes the state.
 */
const nothing = () => undefined;

/**
 * Each letter sets the text and renders the bar again, as the field is controlled. The first one
 * also switches canSend to true.
 */
function Field() {
  const input = useRef<InputHandle>(null);
  const [text, setText] = useState('');
  return (
    <WritingBar
      input={input}
      text={text}
      onChangeText={setText}
      placeholder="댓글을 입력해주세요"
      picks={[]}
      onChangePicks={nothing}
      onAttach={nothing}
      onSend={nothing}
      canSend={text !== ''}
    />
  );
}

const Stack = createNativeStackNavigator();

const App = () => (
  <NavigationContainer>
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Field" component={Field} />
    </Stack.Navigator>
  </NavigationContainer>
);

// The name must match in both calls. buildPlain loads this script with defer, so the root element
// is already parsed.
AppRegistry.registerComponent('comment', () => App);
AppRegistry.runApplication('comment', { rootTag: document.getElementById('root') });
