import type { PressableProps } from 'react-native';
import type { LinkedPart } from '@/foundation/links';
import { labels } from '@/ui/basic/labels';
import { useChat } from '../chatContext';
import { type ChatRow, isSending } from '../list/chatRows';

/** Neither by a mouse, whose menu is the browser's, nor by a finger, which `onLongPress` hears. */
const isByKey = (event: MouseEvent) =>
  event.button !== 2 && !event.ctrlKey && !event.defaultPrevented;

/**
 * For a Pressable whose long touch opens a menu. On phones, screen readers offer that by its name; in
 * browsers, the keyboard's own key for menus opens it.
 */
export const opensMenu = (open: () => void) => ({
  onLongPress: open,
  accessibilityActions: [{ name: 'longpress', label: labels.more }],
  onAccessibilityAction: open,
  onContextMenu: (event: MouseEvent) => {
    if (!isByKey(event)) return;
    event.preventDefault();
    open();
  },
});

export type MenuProps = Partial<ReturnType<typeof opensMenu>>;

/** Nothing can be done with what is still being sent, nor with one's own photos in a trade. */
export function useRowMenu({ message, isMine }: ChatRow): MenuProps {
  const { openMenu, roomType } = useChat();
  const isOwnPhoto = isMine && message.type === 'chat_image' && roomType === 'store';
  if (isSending(message) || isOwnPhoto) return { onLongPress: () => undefined };
  return opensMenu(() => openMenu(message));
}

/** For a screen reader on phones, which takes a bubble as one thing and doesn't get to the links in it. */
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
