import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { POLICY_URL_TERMS } from '@/foundation/config';
import { strings } from '@/foundation/strings';
import { ActionButton } from '@/ui/basic/ActionButton';
import { BusyOverlay } from '@/ui/basic/BusyOverlay';
import { CustomText } from '@/ui/basic/CustomText';
import { Icon, type IconName } from '@/ui/basic/Icon';
import { IconButton } from '@/ui/basic/IconButton';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { GestureSheet } from '@/ui/sheet/GestureSheet';
import { ModalWebView } from '@/ui/webview/ModalWebView';

/** Terms of service, minimum age of 14, and marketing messages. Only the last is optional. */
export type Agreements = { policy1: boolean; policy2: boolean; policy3: boolean };

const rows = [
  ['policy1', 'policy_agree_policy'],
  ['policy2', 'policy_agree_age_14'],
  ['policy3', 'policy_agree_marketing'],
] as const;

type BottomSheetSignupPolicyProps = {
  /** The sign-up request is running. */
  isBusy?: boolean;
  isAutoRouteChangeClose?: boolean;
  onCallback?: (agreements: Agreements) => void;
  onDismiss?: () => void;
};

export function BottomSheetSignupPolicy({
  isBusy = false,
  onCallback,
  ...sheetProps
}: BottomSheetSignupPolicyProps) {
  const [agreed, setAgreed] = useState<Agreements>({
    policy1: false,
    policy2: false,
    policy3: false,
  });
  const [isTermsShown, setIsTermsShown] = useState(false);
  const isAll = agreed.policy1 && agreed.policy2 && agreed.policy3;
  const isEnough = agreed.policy1 && agreed.policy2;
  return (
    <GestureSheet {...sheetProps}>
      <View style={styles.content}>
        <Row
          isOn={isAll}
          mark={isAll ? 'selected' : 'unselected'}
          text={strings.policy_agree_all}
          isBold
          onPress={() => setAgreed({ policy1: !isAll, policy2: !isAll, policy3: !isAll })}
        />
        <View style={styles.line} />
        {rows.map(([policy, text]) => (
          <View key={policy} style={styles.rowWithButton}>
            <Row
              isOn={agreed[policy]}
              mark={agreed[policy] ? 'radioOn' : 'radioOff'}
              text={strings[text]}
              onPress={() => setAgreed({ ...agreed, [policy]: !agreed[policy] })}
            />
            {policy === 'policy1' && (
              <IconButton
                name="chevronRight"
                size={28}
                label={strings.policy_agree_title}
                onPress={() => setIsTermsShown(true)}
              />
            )}
          </View>
        ))}
        <ActionButton
          text={strings.getting_started}
          isReady={isEnough}
          style={styles.start}
          onPress={() => onCallback?.(agreed)}
        />
        {isBusy && <BusyOverlay />}
      </View>
      {isTermsShown && (
        <ModalWebView
          uri={POLICY_URL_TERMS}
          title={strings.policy_agree_title}
          onRequestClose={() => setIsTermsShown(false)}
        />
      )}
    </GestureSheet>
  );
}

function Row({
  isOn,
  mark,
  text,
  isBold = false,
  onPress,
}: {
  isOn: boolean;
  mark: IconName;
  text: string;
  isBold?: boolean;
  onPress: () => void;
}) {
  return (
    <Pressable
      accessibilityRole="checkbox"
      aria-checked={isOn}
      style={styles.row}
      onPress={onPress}
    >
      <Icon name={mark} size={28} />
      <CustomText fontWeight={isBold ? 'bold' : 'regular'} style={styles.text}>
        {text}
      </CustomText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 20, paddingBottom: 10 },
  line: { height: 3, marginVertical: 8, backgroundColor: colors.$black },
  rowWithButton: { flexDirection: 'row', alignItems: 'center' },
  row: { flex: 1, minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 8 },
  text: { ...typeScale.row },
  start: { marginTop: 16, borderRadius: 8 },
});
