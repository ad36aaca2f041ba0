import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/foundation/colors';
import { getAmPmTime } from '@/foundation/format/date';
import { getThumbnailUrl } from '@/foundation/media/thumbnailUrl';
import type { TextPart } from '@/foundation/text';
import type { cardOf } from '@/stores/message/messageText';
import { ActionButton } from '@/ui/basic/ActionButton';
import { CustomText } from '@/ui/basic/CustomText';
import { PartedText } from '@/ui/basic/EmphasisText';
import { Heading } from '@/ui/basic/Heading';
import { typeScale } from '@/ui/basic/typeScale';
import { Image } from '@/ui/picture/Image';
import type { ChatRow } from '../list/chatRows';
import { DayDivider } from './DayDivider';

type TradeCardProps = {
  row: ChatRow;
  card: ReturnType<typeof cardOf>;
  /** The product's picture, unless there is a `mark`. */
  pictureUrl?: string;
  mark?: ReactNode;
  /** Content between the two texts, for what was ordered. */
  children?: ReactNode;
  /** Emphasises the second text. */
  isMoreBold?: boolean;
  /** Without it the button is inactive. */
  onPress?: () => void;
};

/** A card for a step of a trade: what has happened, with a button for the next action. */
export function TradeCard({
  row,
  card,
  pictureUrl,
  mark,
  children,
  isMoreBold = false,
  onPress,
}: TradeCardProps) {
  const { title, text, more, button } = card;
  return (
    <>
      <DayDivider row={row} />
      <View style={styles.card}>
        <View style={styles.header}>
          {mark ?? (
            <Image source={{ uri: getThumbnailUrl(pictureUrl, 100) }} style={styles.picture} />
          )}
          <Heading style={styles.title}>{inOne(title)}</Heading>
        </View>
        <Paragraph parts={text} />
        {children}
        {more.length > 0 && <Paragraph parts={more} isBold={isMoreBold} />}
        <ActionButton
          text={inOne(button)}
          isReady={onPress !== undefined}
          style={styles.button}
          onPress={() => onPress?.()}
        />
      </View>
      <CustomText style={styles.time}>{getAmPmTime(row.message.created_at)}</CustomText>
    </>
  );
}

const inOne = (parts: TextPart[]) => parts.map(({ text }) => text).join('');

const Paragraph = ({ parts, isBold = false }: { parts: TextPart[]; isBold?: boolean }) => (
  <PartedText
    parts={isBold ? parts.map((part) => ({ ...part, isEmphasised: true })) : parts}
    style={styles.text}
    emphasis={styles.dark}
    emphasisWeight="bold"
  />
);

const styles = StyleSheet.create({
  card: {
    gap: 12,
    marginTop: 16,
    marginHorizontal: 20,
    padding: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: colors.$border_2,
    backgroundColor: colors.$white,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderBottomColor: colors.$border_2,
  },
  picture: { width: 32, height: 32, backgroundColor: colors.$gray10 },
  title: { ...typeScale.title, flex: 1 },
  text: { ...typeScale.body, color: colors.$txt_secondary },
  dark: { color: colors.$txt_primary_1 },
  button: { minHeight: 44 },
  time: {
    ...typeScale.detail,
    marginTop: 4,
    marginHorizontal: 20,
    textAlign: 'right',
    color: colors.$txt_secondary,
  },
});
