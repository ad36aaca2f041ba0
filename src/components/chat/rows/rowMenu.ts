import type { PressableProps } from 'react-native';
import type { LinkedPart } from '@/foundation/links';
import { labels } from '@/ui/basic/labels';
import { useChat } from '../chatContext';
import { type ChatRow, isSending } from '../list/chatRows';

/**
 * Only the keyboard's menu key: the mouse opens the browser's own menu, and `onLongPress` handles
 * touches.
 */
const isByKey = (event: MouseEvent) =>
  event.button !== 2 && !event.ctrlKey && !event.defaultPrevented;

/**
 * Props for a Pressable that opens a menu on a long press. Screen readers on phones offer the menu
 * as an action; in browsers the keyboard's menu key opens it.
 */
export const longPressMenu = (open: () => void) => ({
  onLongPress: open,
  accessibilityActions: [{ name: 'longpress', label: labels.more }],
  onAccessibilityAction: open,
  onContextMenu: (event: MouseEvent) => {
    if (!isByKey(event)) return;
    event.preventDefault();
    open();
  },
});

export type MenuProps = Partial<ReturnType<typeof longPressMenu>>;

/** Pending messages have no menu, and neither have the user's own photos in trade chats. */
export function useRowMenu({ message, isMine }: ChatRow): MenuProps {
  const { openMenu, roomType } = useChat();
  const isOwnPhoto = isMine && message.type === 'chat_image' && roomType === 'store';
  if (isSending(message) || isOwnPhoto) return { onLongPress: () => undefined };
  return longPressMenu(() => openMenu(message));
}

/**
 * Adds the links as accessibility actions, because screen readers on phones treat a bubble as a
 * single element.
 */
export function withLinks(
  menu: MenuProps,
  parts: readonly LinkedPart[],
  openLink: (url: string) => void,
): Pick<PressableProps, 'onLongPress' | 'accessibilityActions' | 'onAccessibilityAction'> {
  const links = parts.flatMap(({ text: label, url }) => (url ? [{ name: url, label }] : []));
  if (links.length === 0) return menu;
  return {
    ...menu,
    accessibilityActions: [...links, ...(menu.accessibilityActions ?? [])],
    onAccessibilityAction: ({ nativeEvent: { actionName } }) => {
      if (links.some(({ name }) => name === actionName)) openLink(actionName);
      else menu.onAccessibilityAction?.();
    },
  };
}
