import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';
import { CoachMark, CoachMarks } from '@/ui/modal/CoachMark';

/** Shows a new member where to choose an area and an activity. */
export function SignupTooltip() {
  const { AuthStore } = useStore();
  return (
    <CoachMarks delay={500} onClosed={() => AuthStore.setOnboarding(false)}>
      <CoachMark
        text={strings.tooltip_home_location_new}
        place={{ top: 0, start: 141 }}
        arrow={{ top: 22, start: -12, transform: [{ rotate: '-90deg' }] }}
      />
      <CoachMark
        text={strings.tooltip_home_activity_new}
        place={{ top: 122, start: 20 }}
        arrow={{ top: -10, start: 8 }}
      />
    </CoachMarks>
  );
}
