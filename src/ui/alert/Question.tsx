import { Alert, type AlertProps } from './Alert';

type NoticeProps = Pick<AlertProps, 'alertType' | 'props'> & {
  /** The caller removes the alert. */
  onClose: () => void;
};
type QuestionProps = NoticeProps & { onYes: () => unknown };

/** An alert with yes and no. It closes on either answer, before `onYes` is called. */
export const Question = ({ onYes, onClose, ...alert }: QuestionProps) => (
  <Alert
    {...alert}
    onRequestClose={onClose}
    onCallback={(answer) => {
      onClose();
      if (answer === 1) onYes();
    }}
  />
);

/** An alert that can only be closed. */
export const Notice = ({ onClose, ...alert }: NoticeProps) => (
  <Alert {...alert} isShowBtnCancel={false} onRequestClose={onClose} onCallback={() => onClose()} />
);
