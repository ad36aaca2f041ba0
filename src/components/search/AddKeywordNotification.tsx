import { observer } from 'mobx-react-lite';
import { useLayoutEffect, useState } from 'react';
import { Animated, Easing, type LayoutChangeEvent, StyleSheet } from 'react-native';
import { colors } from '@/foundation/colors';
import { SCREEN_SETTING_KEYWORD_MANAGEMENT } from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { fillText, normalizeKeyword, shortened } from '@/foundation/text';
import { trackEvent } from '@/foundation/tracking/tracking';
import { openOrReturn } from '@/navigation/moves';
import { Alert } from '@/ui/alert/Alert';
import { CustomText } from '@/ui/basic/CustomText';
import { noteWindowClosed } from '@/ui/basic/doubleTapGuard';
import { Icon } from '@/ui/basic/Icon';
import { inertWhen } from '@/ui/basic/inertWhen';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';
import { useAnimatedTo } from '@/ui/motion/useAnimatedTo';
import { useToast } from '@/ui/toast/ToastMessage';
import { type KeywordProblem, useKeywords } from './useKeywords';

type AddKeywordNotificationProps = {
  /** Opens the user's keyword alerts, whatever is searched. */
  isRegisterKeyword?: boolean;
  /** Adds an alert for this keyword, unless there is one. */
  keyword?: string;
  onLayout?: (event: LayoutChangeEvent) => void;
};

const SHOWN_LETTERS = 10;
const openKeywords = () => openOrReturn(SCREEN_SETTING_KEYWORD_MANAGEMENT);

/** Offers a notification for new products that match a keyword. */
export const AddKeywordNotification = observer(function AddKeywordNotification({
  isRegisterKeyword = false,
  keyword = '',
  onLayout,
}: AddKeywordNotificationProps) {
  const toast = useToast();
  const [problem, setProblem] = useState<KeywordProblem>();
  const { words, add } = useKeywords(setProblem);
  // Keeps the text while fading out.
  const [offered, setOffered] = useState('');
  if (keyword && normalizeKeyword(keyword) !== offered) setOffered(normalizeKeyword(keyword));
  const isRegistered = words.includes(offered);
  const isShown = isRegisterKeyword || (keyword !== '' && !isRegistered);
  const fading = useFading(isShown);
  // While it fades out, the second tap of a double tap already reaches the products below.
  useLayoutEffect(() => (isShown ? noteWindowClosed : undefined), [isShown]);

  const press = async () => {
    if (isRegisterKeyword) {
      trackEvent('cta_add_keyword_alert');
      return openKeywords();
    }
    if (!(await add(keyword, isRegistered))) return;
    toast.show('keywordNotificationRegistered', {
      data: { icon: 'check', button: { text: strings.check, handlePressBtn: openKeywords } },
    });
  };

  return (
    <Animated.View
      {...inertWhen(!isShown)}
      pointerEvents={isShown ? 'box-none' : 'none'}
      style={[styles.place, fading]}
      onLayout={onLayout}
    >
      <Pressable accessibilityRole="button" style={styles.pill} onPress={press}>
        <Icon name="bell" size={24} color={colors.$white} />
        <CustomText fontWeight="bold" style={styles.text}>
          {isRegisterKeyword ? (
            strings.register_keyword_notification
          ) : (
            <>
              <CustomText fontWeight="bold" style={{ color: colors.$sunrise_orange_50 }}>
                {shortened(offered, SHOWN_LETTERS)}
              </CustomText>
              {fillText(strings.get_notified)}
            </>
          )}
        </CustomText>
      </Pressable>
      {problem && (
        <Alert
          alertType={problem}
          isShowBtnCancel={problem === 'notifiedKeywordMaxRegisterCount'}
          onRequestClose={() => setProblem(undefined)}
          onCallback={(answer) => {
            setProblem(undefined);
            if (answer === 1 && problem === 'notifiedKeywordMaxRegisterCount') openKeywords();
          }}
        />
      )}
    </Animated.View>
  );
});

/** Moves down slightly while fading out. */
function useFading(isShown: boolean) {
  const away = useAnimatedTo(isShown ? 0 : 1, { duration: 250, easing: Easing.ease, from: 1 });
  return {
    opacity: Animated.subtract(1, away),
    transform: [{ translateY: Animated.multiply(away, 10) }],
  };
}

const styles = StyleSheet.create({
  place: { paddingBottom: 40 },
  pill: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 18,
    borderRadius: 22,
    backgroundColor: colors.$black,
    boxShadow: `0 2px 8px ${colors.$black_a25}`,
  },
  text: { ...typeScale.body, color: colors.$white },
});
