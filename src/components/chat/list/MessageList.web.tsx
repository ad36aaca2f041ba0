import type { LegendListRef } from '@legendapp/list/react-native';
import { useEffect, useRef } from 'react';
import type { MessageListProps } from './MessageList.types';
import { OldestFirstList } from './OldestFirstList';

/** Browsers would scroll an inverted list backwards with the mouse wheel. */
export function MessageList(props: MessageListProps) {
  const list = useRef<LegendListRef>(null);
  // Keeps the lowest visible message in place when the keyboard opens or closes, as an inverted
  // list does.
  useEffect(() => {
    const node: HTMLElement = list.current?.getScrollableNode();
    let { clientHeight: height, scrollTop: top } = node;
    const remember = () => {
      // When the list grows at its end, the browser changes the position itself, which is ignored.
      if (node.clientHeight === height) top = node.scrollTop;
    };
    const resized = new ResizeObserver(() => {
      // The list has no height while another page covers it.
      if (!node.clientHeight) return;
      node.scrollTop = top + height - node.clientHeight;
      height = node.clientHeight;
      remember();
    });
    resized.observe(node);
    node.addEventListener('scroll', remember);
    return () => {
      resized.disconnect();
      node.removeEventListener('scroll', remember);
    };
  }, []);
  return (
    <OldestFirstList
      {...props}
      list={list}
      measureHeight={() => list.current?.getScrollableNode()?.clientHeight ?? 0}
    />
  );
}
