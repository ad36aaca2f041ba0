import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { NamedText } from '@/components/user/NamedText';
import { colors } from '@/foundation/colors';
import { SCREEN_REPORT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { leave } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { ActionButton } from '@/ui/basic/ActionButton';
import { BackButton } from '@/ui/basic/BackButton';
import { CustomText } from '@/ui/basic/CustomText';
import { typeScale } from '@/ui/basic/typeScale';
import { RadioRow } from '@/ui/form/RadioRow';
import { useLeaveQuestion } from '@/ui/form/sending/useLeaveQuestion';
import { ScrolledContent } from '@/ui/page/ScrolledContent';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { ReportSellerLink } from './ReportSellerLink';
import { reportKinds } from './reportKinds';

const isReported = ({ status }: { status: number }) => status === 200 || status === 201;

/** Reports a product, post, message or member, with one of the service's reasons. */
export const ReportScreen = observer(function ReportScreen() {
  const [params] = useScreenParams(SCREEN_REPORT);
  const { reportType = 'user', reportUserData } = params;
  const nickname = reportUserData?.nickname;
  const { DataStore } = useStore();
  const toast = useToast();
  const requests = useRequest('postReport', 'write');
  const [type, setType] = useState(reportType);
  const [reasonId, setReasonId] = useState<number>();
  const kind = reportKinds[type];
  const reasons = DataStore[kind.reasons];
  // The chosen reason may be missing after a reload.
  const reason = reasons.find(({ id }) => id === reasonId);

  const change = (next: typeof type) => {
    setType(next);
    setReasonId(undefined);
  };
  const { question, leaveWithoutAsking } = useLeaveQuestion({
    hasUnsavedInput: reason !== undefined,
    alertType: 'reportUserCancel',
  });
  const back = () => {
    if (type === reportType) return leave();
    requests.cancel();
    change(reportType);
  };

  const submit = async () => {
    if (!reason) return;
    toast.hideAll();
    try {
      const response = await requests.run(kind.send(params, reason.id), { expects: isReported });
      if (!response || !isReported(response)) return;
      toast.show('reportedUser', { data: { nickname: nickname ?? '' } });
      leaveWithoutAsking();
    } catch (error) {
      failureToast(toast, error, { refused: 'errorAccessFail', gone: 'errorNotfoundPost' });
    }
  };

  return (
    <ScrolledPage
      back={<BackButton onPress={back} />}
      title={strings[kind.title]}
      foot={
        <>
          <CustomText style={styles.guide}>{strings.report_check_operation_team_guide}</CustomText>
          <ActionButton
            text={strings.submit}
            isReady={Boolean(reason)}
            isBusy={requests.isLoading}
            onPress={submit}
          />
        </>
      }
    >
      <ScrolledContent>
        <NamedText nickname={nickname} text={strings[kind.question]} style={styles.question} />
        {reasons.map(({ id, content }) => (
          <RadioRow
            key={id}
            text={content}
            isChosen={id === reasonId}
            onPress={() => setReasonId(id)}
          />
        ))}
        {type === 'product' && (
          <ReportSellerLink nickname={nickname} onPress={() => change('user')} />
        )}
      </ScrolledContent>
      {question}
    </ScrolledPage>
  );
});

const styles = StyleSheet.create({
  question: { ...typeScale.section, paddingTop: 12, paddingBottom: 20, paddingHorizontal: 20 },
  guide: {
    ...typeScale.detail,
    marginBottom: 12,
    textAlign: 'center',
    color: colors.$txt_secondary,
  },
});
