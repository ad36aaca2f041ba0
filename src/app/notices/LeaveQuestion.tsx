import { observer } from 'mobx-react-lite';
import { leaveQuestion } from '@/navigation/interruptions';
import { Alert } from '@/ui/alert/Alert';
import { isCovered } from '@/ui/window/layers';

/**
 * Asks before a link or button that leads to a tab closes pages with unsaved input. A full-screen
 * window has to be closed first, such as the one with the account to pay to.
 */
export const LeaveQuestion = observer(function LeaveQuestion() {
  const question = leaveQuestion();
  if (!question || isCovered()) return null;
  return (
    <Alert
      alertType="pageLeave"
      onRequestClose={() => question.answer(false)}
      onCallback={(answer) => question.answer(answer === 1)}
    />
  );
});
