// biome-ignore lint/style/noRestrictedImports: mends the input itself, draws none
import { TextInput } from 'react-native';
import { enableScreens } from 'react-native-screens';

// The sheet library asks which field has the focus by a name that the browser's inputs lack.
const fields = TextInput.State as typeof TextInput.State & {
  currentlyFocusedField?: () => ReturnType<typeof TextInput.State.currentlyFocusedInput>;
};
if (!fields.currentlyFocusedInput && fields.currentlyFocusedField) {
  fields.currentlyFocusedInput = fields.currentlyFocusedField;
}

// Tabs that aren't shown are taken out of the layout, as on phones, instead of being painted below.
enableScreens();
