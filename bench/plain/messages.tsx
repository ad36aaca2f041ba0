// A bare list of 2,000 texts with a button that adds one: the baseline for the chat.
import 'expo';
import { LegendList } from '@legendapp/list/react-native';
import { useEffect, useState } from 'react';
import { AppRegistry, Pressable, Text, View } from 'react-native';

/**
 * Loads one room's messages once and shows them in a list that opens at its end, above a button
 * that appends a text. The list is mounted only when there are messages, because
 * `initialScrollAtEnd` concerns the first layout and needs the rows by then. The response is
 * reversed, so its first result becomes the bottom row.
 */
type Message = { id: number; message?: string };

function Messages() {
  const [messages, setMessages] = useState<Message[]>([]);
  useEffect(() => {
    fetch('/chats/chatrooms/5001/messages')
      .then((answer) => answer.json())
      .then(({ results }) => setMessages(results.reverse()));
  }, []);
  const [count, setCount] = useState(1);
  const add = () => {
    // A new array, since React ignores a state that is the same object. The time serves as the id
    // and thus as the row's key.
    setMessages([...messages, { id: Date.now(), message: `새 메시지 ${count}` }]);
    setCount(count + 1);
  };
  return (
    <View style={{ position: 'absolute', inset: 0 }}>
      {messages.length > 0 && (
        <LegendList
          id="list"
          data={messages}
          keyExtractor={({ id }) => String(id)}
          renderItem={({ item }) => (
            <View style={{ padding: 8 }}>
              <Text>{item.message}</Text>
            </View>
          )}
          estimatedItemSize={56}
          initialScrollAtEnd
          maintainScrollAtEnd
          style={{ flex: 1 }}
        />
      )}
      <Pressable accessibilityRole="button" aria-label="보내기" onPress={add}>
        <Text>보내기</Text>
      </Pressable>
    </View>
  );
}

AppRegistry.registerComponent('main', () => Messages);
AppRegistry.runApplication('main', { rootTag: document.getElementById('root') });
