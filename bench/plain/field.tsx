// The field for a product's title, without a form around it.
import 'expo';
import { useState } from 'react';
import { AppRegistry } from 'react-native';
import { TextRow } from '../../src/ui/form/FormRow';

function App() {
  const [title, setTitle] = useState('');
  return <TextRow label="상품명" isRequired maxLength={120} value={title} onChange={setTitle} />;
}

AppRegistry.registerComponent('field', () => App);
AppRegistry.runApplication('field', { rootTag: document.getElementById('root') });
