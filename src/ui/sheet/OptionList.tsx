import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { Alert, type AlertProps } from '../alert/Alert';
import { BtnToggle } from '../basic/BtnToggle';
import { CustomText } from '../basic/CustomText';
import { Icon, type IconName } from '../basic/Icon';
import { Pressable } from '../basic/Pressable';
import { typeScale } from '../basic/typeScale';

export type SheetOption = {
  text: string;
  /** An explanation below the text. */
  description?: string;
  icon?: IconName;
  /** Marks the current choice. */
  isChosen?: boolean;
  /** Shows a switch, which is the only part of the row that can be tapped. */
  isOn?: boolean;
  /**
   * Asks for confirmation over the sheet. After a "no" the sheet stays open, unless `closesOnNo`.
   */
  question?: Pick<AlertProps, 'alertType' | 'props' | 'isShowBtnCancel'> & { closesOnNo?: true };
  /** Without it the sheet stays open, as after a mere notice. */
  onPress?: () => void;
  /**
   * Runs `onPress` only after the sheet has closed. Phones can't open another window or a
   * permission dialog before.
   */
  isAfterClosing?: boolean;
};

/** The rows of the sheet. `false` leaves one out. */
export type SheetOptions = readonly (SheetOption | false)[];

type OptionListProps = {
  options: SheetOptions;
  /** Called with the chosen option, or without one if a "no" closes the sheet. */
  onChoose: (option?: SheetOption) => void;
};

/** The rows of an option sheet, with their confirmation alerts. */
export function OptionList({ options, onChoose }: OptionListProps) {
  const [asking, setAsking] = useState<SheetOption>();
  const offered = options.filter((option) => option !== false);
  const press = (option: SheetOption) => {
    if (option.question) setAsking(option);
    else if (option.onPress) onChoose(option);
  };
  return (
    <View accessibilityRole={offered.some(isRadio) ? 'radiogroup' : undefined} style={styles.list}>
      {offered.map((option) => (
        <OptionRow key={option.text} {...option} onPress={() => press(option)} />
      ))}
      {asking?.question && (
        <Alert
          {...asking.question}
          onRequestClose={() => setAsking(undefined)}
          onCallback={(answer) => {
            setAsking(undefined);
            if (answer === 1 && asking.onPress) onChoose(asking);
            else if (answer === 0 && asking.question?.closesOnNo) onChoose();
          }}
        />
      )}
    </View>
  );
}

const isRadio = ({ isChosen }: SheetOption) => isChosen !== undefined;

function OptionRow(option: SheetOption) {
  const { text, description, icon, isChosen, isOn, onPress } = option;
  const content = (
    <>
      {icon && <Icon name={icon} size={28} />}
      <View style={styles.texts}>
        <CustomText
          fontWeight={isChosen || description ? 'bold' : 'regular'}
          style={description ? styles.title : styles.text}
        >
          {text}
        </CustomText>
        {description && <CustomText style={styles.description}>{description}</CustomText>}
      </View>
    </>
  );
  if (isOn !== undefined) {
    return (
      <View style={styles.row}>
        {content}
        <BtnToggle isOn={isOn} props={{ onPress, accessibilityLabel: text }} />
      </View>
    );
  }
  return (
    <Pressable
      feedback="highlight"
      accessibilityRole={isRadio(option) ? 'radio' : 'button'}
      aria-checked={isChosen}
      style={[styles.row, description !== undefined && styles.high]}
      onPress={onPress}
    >
      {content}
      {isChosen && <Icon name="check" size={28} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // A mouse that pulls the sheet would mark the texts.
  list: { paddingBottom: 10, userSelect: 'none' },
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
  },
  high: { alignItems: 'flex-start', paddingVertical: 12 },
  texts: { flex: 1, gap: 4 },
  text: typeScale.row,
  title: typeScale.section,
  description: { ...typeScale.detail, color: colors.$txt_secondary },
});
