import { strings } from '@/foundation/strings';
import { removeSpace, replaceDoubleLineBreak } from '@/foundation/text';
import type { CrewChatBody, CrewChatRoom } from '@/records';

const GREETING = strings.input_welcome_message_placeholder;

/** A chat's settings as a request body. The service expects all of them together. */
export const settingsOf = (chat: Partial<CrewChatRoom>): CrewChatBody => ({
  title: chat.title ?? '',
  is_owner_only: chat.is_owner_only ?? false,
  is_private: chat.is_private ?? false,
  welcome_message: chat.welcome_message || GREETING,
});

/** The settings with the form's texts, or undefined if there is nothing to save. */
export function withTexts(
  chat: Partial<CrewChatRoom>,
  { title, welcome }: { title: string; welcome: string },
): CrewChatBody | undefined {
  const isBlank = removeSpace(welcome) === '';
  const isGreetingNew = welcome !== chat.welcome_message && (welcome === '' || !isBlank);
  if (removeSpace(title) === '' || (title === chat.title && !isGreetingNew)) return undefined;
  return {
    ...settingsOf(chat),
    title,
    welcome_message: isBlank ? GREETING : replaceDoubleLineBreak(welcome).trim(),
  };
}
