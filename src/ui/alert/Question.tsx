import { Alert, type AlertProps } from './Alert';

type NoticeProps = Pick<AlertProps, 'alertType' | 'props'> & {
  /** Whoever draws it stops drawing it. */
  onClose: () => void;
};
type QuestionProps = NoticeProps & { onYes: () => unknown };

/** An alert that goes with any answer, before a yes is acted upon. */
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

/** One that says something, and can only be closed. */
export const Notice = ({ onClose, ...alert }: NoticeProps) => (
  <Alert {...alert} isShowBtnCancel={false} onRequestClose={onClose} onCallback={() => onClose()} />
);
