import { useNavigation } from '@react-navigation/native';
import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Alert } from '@/components/alert/Alert';
import { ActionButton } from '@/components/basic/ActionButton';
import { BackButton } from '@/components/basic/BackButton';
import { CustomText } from '@/components/basic/CustomText';
import { Pressable } from '@/components/basic/Pressable';
import { typeScale } from '@/components/basic/typeScale';
import { RadioRow } from '@/components/form/RadioRow';
import { ScrolledContent } from '@/components/page/ScrolledContent';
import { ScrolledPage } from '@/components/page/ScrolledPage';
import { failureToast } from '@/components/toast/failureToast';
import { useToast } from '@/components/toast/ToastMessage';
import { colors } from '@/foundation/colors';
import { SCREEN_REPORT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { useEvent } from '@/foundation/useEvent';
import { leave } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { reportKinds } from './reportKinds';

/** Reports a product, a post, a message or somebody, for one of the reasons that the service names. */
export const ReportScreen = observer(function ReportScreen() {
  const [params] = useScreenParams(SCREEN_REPORT);
  const { reportType = 'user', reportUserData } = params;
  const nickname = reportUserData?.nickname ?? '';
  const { DataStore } = useStore();
  const toast = useToast();
  const leaveThis = useLeaveThis();
  const requests = useRequest('postReport', 'write');
  const [type, setType] = useState(reportType);
  const [reasonId, setReasonId] = useState<number>();
  const [isAsking, setIsAsking] = useState(false);
  const kind = reportKinds[type];
  const reasons = DataStore[kind.reasons];
  const isReady = reasons.some(({ id }) => id === reasonId);

  const change = (next: typeof type) => {
    setType(next);
    setReasonId(undefined);
  };
  const back = useEvent(() => {
    if (type !== reportType) {
      requests.cancel();
      change(reportType);
    } else if (reasonId !== undefined) setIsAsking(true);
    else leave();
  });
  const navigation = useNavigation();
  useLayoutEffect(
    () => navigation.setOptions({ headerLeft: () => <BackButton onPress={back} /> }),
    [navigation],
  );

  const submit = async () => {
    if (reasonId === undefined) return;
    try {
      const response = await requests.run(kind.send(params, reasonId), {
        expects: ({ status }) => status === 200 || status === 201,
      });
      if (response?.status !== 200 && response?.status !== 201) return;
      toast.hideAll();
      toast.show('reportedUser', { data: { nickname } });
      leaveThis();
    } catch (error) {
      failureToast(toast, error, { refused: 'errorAccessFail', gone: 'errorNotfoundPost' });
    }
  };

  return (
    <ScrolledPage
      title={strings[kind.title]}
      foot={
        <View style={styles.foot}>
          <CustomText style={styles.guide}>{strings.report_check_operation_team_guide}</CustomText>
          <ActionButton
            text={strings.submit}
            isReady={isReady && !requests.isLoading}
            onPress={submit}
          />
        </View>
      }
    >
      <ScrolledContent>
        <CustomText fontWeight="bold" style={styles.question}>
          <CustomText fontWeight="bold" style={{ color: colors.$sunrise_orange_60 }}>
            {nickname}
          </CustomText>
          {fillText(strings[kind.question])}
        </CustomText>
        {reasons.map(({ id, content }) => (
          <RadioRow
            key={id}
            text={content}
            isChosen={id === reasonId}
            onPress={() => setReasonId(id)}
          />
        ))}
        {type === 'product' && (
          <View style={styles.account}>
            <CustomText style={styles.accountText}>
              {fillText(strings.report_account_q, nickname)}
            </CustomText>
            <Pressable accessibilityRole="button" hitSlop={13} onPress={() => change('user')}>
              <CustomText fontWeight="bold" style={styles.accountLink}>
                {strings.report_account}
              </CustomText>
            </Pressable>
          </View>
        )}
      </ScrolledContent>
      {isAsking && (
        <Alert
          alertType="reportUserCancel"
          onRequestClose={() => setIsAsking(false)}
          onCallback={(answer) => {
            setIsAsking(false);
            if (answer === 1) leave();
          }}
        />
      )}
    </ScrolledPage>
  );
});

const styles = StyleSheet.create({
  question: { ...typeScale.section, paddingTop: 12, paddingBottom: 20, paddingHorizontal: 20 },
  account: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 12,
    rowGap: 4,
    marginTop: 20,
    paddingHorizontal: 20,
  },
  accountText: { ...typeScale.body, flexShrink: 1, color: colors.$txt_secondary },
  accountLink: { ...typeScale.body, color: colors.$sunrise_orange_60 },
  foot: { gap: 12 },
  guide: { ...typeScale.detail, textAlign: 'center', color: colors.$txt_secondary },
});
