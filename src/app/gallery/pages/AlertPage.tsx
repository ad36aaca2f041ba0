import { useState } from 'react';
import { Alert, type AlertProps } from '@/ui/alert/Alert';
import { type AlertType, alerts } from '@/ui/alert/alerts';
import { Action, Page, Sample } from '../Page';

const nickname = '산들바람';

/** Variants that the list of all texts doesn't show. */
const special: Record<string, AlertProps> = {
  확인만: { alertType: 'agreePaymentPolicy', isShowBtnCancel: false },
  '제목과 확인': { alertType: 'bankAccountAlreadyRegistered', isShowBtnCancel: false },
  '배경을 눌러 닫기': { alertType: 'logout', isDimmedClose: true },
  '직접 쓴 글': {
    alertType: 'customAlert',
    isShowBtnCancel: false,
    props: { title: 'PAY_PROCESS_CANCELED', message: '사용자가 결제를 취소하였습니다' },
  },
  '제목 없이 직접 쓴 글': {
    alertType: 'customAlert',
    isShowBtnCancel: false,
    props: { title: '', message: '사용자가 결제를 취소하였습니다' },
  },
  '화면보다 긴 글': {
    alertType: 'customAlert',
    isShowBtnCancel: false,
    props: { title: '알림', message: '카드사 점검으로 결제할 수 없습니다\n'.repeat(60) },
  },
};

export function AlertPage() {
  const [shown, setShown] = useState<AlertProps>();
  const [answer, setAnswer] = useState('아직 답하지 않음');
  const close = (said: string) => {
    setShown(undefined);
    setAnswer(said);
  };
  return (
    <>
      <Page>
        <Sample title={answer}>
          {Object.entries(special).map(([title, alert]) => (
            <Action key={title} title={title} onPress={() => setShown(alert)} />
          ))}
        </Sample>
        <Sample title="모든 질문과 알림">
          {(Object.keys(alerts) as AlertType[]).map((alertType) => (
            <Action
              key={alertType}
              title={alertType}
              onPress={() => setShown({ alertType, props: { nickname } })}
            />
          ))}
        </Sample>
      </Page>
      {shown && (
        <Alert
          {...shown}
          onCallback={(given) => close(`답: ${given}`)}
          onRequestClose={() => close('답 없이 닫힘')}
        />
      )}
    </>
  );
}
