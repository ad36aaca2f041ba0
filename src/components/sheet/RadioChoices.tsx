import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { RadioRow } from '../form/RadioRow';

type RadioChoicesProps = { texts: readonly string[]; onChoose: (index: number) => void };

/** A sheet's list of which one is taken. It marks the pressed row while the sheet closes. */
export function RadioChoices({ texts, onChoose }: RadioChoicesProps) {
  const [pressed, setPressed] = useState<number>();
  return (
    <ScrollView style={styles.list} alwaysBounceVertical={false}>
      {texts.map((text, index) => (
        <RadioRow
          key={text}
          text={text}
          isChosen={index === pressed}
          onPress={() => {
            setPressed(index);
            onChoose(index);
          }}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ list: { flexGrow: 0 } });
