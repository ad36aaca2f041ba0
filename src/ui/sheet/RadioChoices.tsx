import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { RadioRow } from '../form/RadioRow';

type RadioChoicesProps = {
  choices: readonly { id: number; text: string }[];
  onChoose: (index: number) => void;
};

/** A sheet's list of which one is taken. It marks the pressed row while the sheet closes. */
export function RadioChoices({ choices, onChoose }: RadioChoicesProps) {
  const [pressedId, setPressedId] = useState<number>();
  return (
    <ScrollView style={styles.list} alwaysBounceVertical={false}>
      {choices.map(({ id, text }, index) => (
        <RadioRow
          key={id}
          text={text}
          isChosen={id === pressedId}
          onPress={() => {
            setPressedId(id);
            onChoose(index);
          }}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ list: { flexGrow: 0 } });
