/*
 * Shows one or two rows of segments for the audience of a post. The component is controlled: the
 * segments reflect `chosen`, and a press reports the change through `onChange` without storing
 * anything here. The second row, open to all or members only, exists just while a crew post is
 * chosen.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { strings } from '@/foundation/strings';
import { FormLabel } from '@/ui/form/FormRow';
import { Segments } from '@/ui/form/Segments';
import type { Visibility } from './visibility';

type VisibilityChoiceProps = {
  chosen: Visibility;
  /** An existing post keeps its kind. */
  isEdit: boolean;
  /**
   * Blocks the way to a public post, but leaves the crew segment to the `isEdit` rule.
   */
  isFixedCrewFeed: boolean;
  /**
   * Gets just the field that was pressed, so the receiver has to merge it into the visibility it
   * holds.
   */
  onChange: (changes: Partial<Visibility>) => void;
};

/** Chooses between a public post and one for a crew, which can be private. */
export function VisibilityChoice({
  chosen: { isCrewFeed, isPrivate },
  isEdit,
  isFixedCrewFeed,
  onChange,
}: VisibilityChoiceProps) {
  return (
    <View style={[styles.choices, isCrewFeed && styles.lined]}>
      <FormLabel text={strings.type} />
      <Segments
        label={strings.type}
        segments={[
          {
            text: strings.public_feed,
            isOn: !isCrewFeed,
            isDisabled: isFixedCrewFeed || (isEdit && isCrewFeed),
            // `isPrivate` isn't reset here: a private crew choice switched to public still carries
            // its old value, which `isApplicable` ignores for public posts.
            onPress: () => onChange({ isCrewFeed: false }),
          },
          {
            text: strings.crew_feed,
            isOn: isCrewFeed,
            isDisabled: isEdit && !isCrewFeed,
            onPress: () => onChange({ isCrewFeed: true }),
          },
        ]}
      />
      {isCrewFeed && (
        <>
          <FormLabel text={strings.public_status} />
          <Segments
            label={strings.public_status}
            segments={[
              {
                text: strings.open_all,
                isOn: !isPrivate,
                onPress: () => onChange({ isPrivate: false }),
              },
              {
                text: strings.open_crew_member,
                isOn: isPrivate,
                onPress: () => onChange({ isPrivate: true }),
              },
            ]}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  choices: { gap: 12, paddingHorizontal: 20, paddingVertical: 16 },
  lined: { borderBottomWidth: 1, borderBottomColor: colors.$gray20 },
});
