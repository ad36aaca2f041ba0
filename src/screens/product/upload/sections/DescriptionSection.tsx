import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { MAX_LENGTH_INPUT_PRODUCT_DESCRIPTION } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { CustomText } from '@/ui/basic/CustomText';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { FormLabel } from '@/ui/form/FormRow';
import { TextArea } from '@/ui/form/TextArea';
import type { Unmark } from '../formRules';
import { applySuggestion, type ChangeForm } from '../productForm';
import type { ReportInfo } from '../useInfoReports';

type DescriptionSectionProps = {
  content: string;
  suggestion: string;
  isMissing: boolean;
  unmark: Unmark;
  change: ChangeForm;
  report: ReportInfo;
};

export const DescriptionSection = memo(function DescriptionSection({
  content,
  suggestion,
  isMissing,
  unmark,
  change,
  report,
}: DescriptionSectionProps) {
  return (
    <View style={styles.section}>
      <FormLabel text={strings.description} isRequired isError={isMissing} />
      <TextArea
        label={strings.description}
        placeholder={strings.input_product_description_placeholder}
        maxLength={MAX_LENGTH_INPUT_PRODUCT_DESCRIPTION}
        isError={isMissing}
        value={content}
        onChange={(text) => change({ content: text })}
        onFocus={() => unmark('content')}
        onBlur={(text) => report('description', text)}
      />
      {suggestion !== '' && (
        <View style={styles.suggestion}>
          <CustomText fontWeight="bold" style={typeScale.card}>
            {strings.suggest_description}
          </CustomText>
          <CustomText style={typeScale.body}>{suggestion}</CustomText>
          <View style={styles.answers}>
            <Answer
              text={strings.cancel}
              onPress={() => change({ suggestion: '', suggestionState: 'closed' })}
            />
            <Answer text={strings.apply} isMain onPress={() => change(applySuggestion)} />
          </View>
        </View>
      )}
    </View>
  );
});

type AnswerProps = { text: string; isMain?: boolean; onPress: () => void };

function Answer({ text, isMain = false, onPress }: AnswerProps) {
  return (
    <Pressable
      accessibilityRole="button"
      style={[styles.answer, isMain && styles.mainAnswer]}
      onPress={onPress}
    >
      <CustomText
        fontWeight="medium"
        style={[typeScale.card, isMain && { color: colors.$txt_primary_2 }]}
      >
        {text}
      </CustomText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12, paddingHorizontal: 20, paddingVertical: 16 },
  suggestion: { gap: 8, padding: 12, borderRadius: 8, backgroundColor: colors.$gray05 },
  answers: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8 },
  answer: {
    minWidth: 64,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: colors.$gray30,
    backgroundColor: colors.$white,
  },
  mainAnswer: { borderColor: colors.$active, backgroundColor: colors.$active },
});
