import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getComma, won } from '@/foundation/format/number';
import { strings } from '@/foundation/strings';
import { fillText } from '@/foundation/text';
import { orderedOptions } from '@/foundation/trade/purchasedOptions';
import type { Order } from '@/records';
import { CustomText } from '@/ui/basic/CustomText';
import { Heading } from '@/ui/basic/Heading';
import { Icon } from '@/ui/basic/Icon';
import { Pressable } from '@/ui/basic/Pressable';
import { typeScale } from '@/ui/basic/typeScale';

export const countText = (count = 0) => fillText(strings.count, getComma(count));

type SectionProps = {
  title: string;
  link?: { text: string; isUnderlined?: boolean; onPress: () => void } | false;
  /** The content draws its own frame. */
  isBare?: boolean;
  children?: ReactNode;
};

export function Section({ title, link, isBare = false, children }: SectionProps) {
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <Heading style={typeScale.title}>{title}</Heading>
        {link && (
          <Pressable accessibilityRole="button" hitSlop={13} onPress={link.onPress}>
            <CustomText style={[typeScale.body, link.isUnderlined && styles.underlined]}>
              {link.text}
            </CustomText>
          </Pressable>
        )}
      </View>
      {children && (isBare ? children : <View style={styles.box}>{children}</View>)}
    </View>
  );
}

type RowProps = {
  label: string;
  value?: string;
  isBold?: boolean;
  /** Content after the label. */
  beside?: ReactNode;
  /** Replaces the plain value. */
  children?: ReactNode;
};

export const Row = ({ label, value, isBold = false, beside, children }: RowProps) => (
  <View style={[styles.row, styles.wrapping]}>
    <CustomText style={styles.label}>{label}</CustomText>
    {beside}
    <View style={[styles.value, !value?.includes(' ') && styles.whole]}>
      {children ?? (
        <CustomText
          fontWeight={isBold ? 'bold' : 'regular'}
          style={styles.valueText}
          props={{ selectable: true }}
        >
          {value}
        </CustomText>
      )}
    </View>
  </View>
);

/** The total, below a separator. */
export const TotalRow = ({ label, amount }: { label: string; amount?: number }) => (
  <View style={styles.total}>
    <CustomText fontWeight="bold" style={typeScale.row}>
      {label}
    </CustomText>
    <CustomText fontWeight="bold" style={styles.totalAmount}>
      {won(amount)}
    </CustomText>
  </View>
);

export const Badge = ({ text }: { text: string }) => (
  <CustomText fontWeight="medium" style={styles.badge}>
    {text}
  </CustomText>
);

export const BigAmount = ({ amount, badge }: { amount?: number; badge: string }) => (
  <View style={styles.big}>
    <CustomText fontWeight="bold" style={typeScale.section}>
      {won(amount)}
    </CustomText>
    <Badge text={badge} />
  </View>
);

/** A text on a grey background. */
export const GreyText = ({ text }: { text: string }) => (
  <View style={styles.grey}>
    <CustomText style={styles.greyText}>{text}</CustomText>
  </View>
);

export const GreyBox = ({ children }: { children: ReactNode }) => (
  <View style={styles.grey}>{children}</View>
);

/** The chosen options with their quantities. */
export const OptionRows = ({ order }: { order: Pick<Order, 'products'> }) =>
  orderedOptions(order.products[0]?.options).map(({ id, unit_data, quantity }, index) => (
    <View key={id ?? index} style={styles.row}>
      <CustomText style={[styles.label, { flexShrink: 1 }]}>
        {`${unit_data?.title ?? ''}/`}
        <CustomText fontWeight="medium" style={styles.option}>
          {unit_data?.options?.[0]?.title}
        </CustomText>
      </CustomText>
      <CustomText style={styles.quantity}>{countText(quantity)}</CustomText>
    </View>
  ));

type AccountButtonProps = {
  label: string;
  /** Bank, number and holder; without an account, a button registers one. */
  account: readonly (string | undefined)[] | undefined;
  isValid: boolean;
  onPress: () => void;
};

export function AccountButton({ label, account, isValid, onPress }: AccountButtonProps) {
  const text = account
    ? account.map((part) => part ?? '').join(' / ')
    : strings.register_bank_account;
  const isDelayed = account !== undefined && !isValid;
  return (
    <View style={styles.account}>
      <CustomText style={styles.label}>{label}</CustomText>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${label} ${text}`}
        style={[styles.accountButton, isDelayed && { borderColor: colors.$sunrise_red100 }]}
        onPress={onPress}
      >
        <CustomText style={styles.accountText}>{text}</CustomText>
        <Icon name="chevronRight" size={20} color={colors.$gray60} />
      </Pressable>
      {isDelayed && (
        <CustomText style={styles.warning}>{strings.deposit_delayed_check_bank_account}</CustomText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  heading: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  underlined: { textDecorationLine: 'underline' },
  box: {
    gap: 12,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$border_2,
  },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 4 },
  wrapping: { flexWrap: 'wrap' },
  label: { ...typeScale.body, flexShrink: 0, color: colors.$gray70 },
  value: { flexGrow: 1, flexShrink: 1, flexBasis: 0, alignItems: 'flex-end', paddingLeft: 8 },
  // With large texts an amount moves below its label instead of breaking.
  whole: { flexShrink: 0, flexBasis: 'auto', maxWidth: '100%' },
  valueText: { ...typeScale.body, textAlign: 'right' },
  option: { color: colors.$txt_primary_1 },
  quantity: { ...typeScale.body, flexShrink: 0, marginLeft: 'auto', paddingLeft: 8 },
  total: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingTop: 12,
    borderTopWidth: 1,
    borderTopColor: colors.$border_2,
  },
  totalAmount: { ...typeScale.section, marginLeft: 'auto', color: colors.$sunrise_orange_60 },
  badge: {
    ...typeScale.detail,
    flexShrink: 0,
    paddingVertical: 2,
    paddingHorizontal: 6,
    borderRadius: 4,
    overflow: 'hidden',
    color: colors.$nature_blue90,
    backgroundColor: colors.$nature_blue10,
  },
  big: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  grey: { gap: 8, padding: 12, borderRadius: 8, backgroundColor: colors.$gray10 },
  greyText: { ...typeScale.body, color: colors.$gray70 },
  account: { gap: 8 },
  accountButton: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$gray30,
  },
  accountText: { ...typeScale.body, flex: 1 },
  warning: { ...typeScale.detail, color: colors.$sunrise_red100 },
});
