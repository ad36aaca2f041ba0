import { expect, it, vi } from 'vitest';
import { linkedParts } from '@/foundation/links';
import { longPressMenu, withLinks } from './rowMenu';

it('offers the links of a message to screen readers, beside its menu', () => {
  const openMenu = vi.fn();
  const openLink = vi.fn();
  const parts = linkedParts('지도는 gear.kr/map, 장비는 a.kr');
  const bubble = withLinks(longPressMenu(openMenu), parts, openLink);
  const choose = (label: string) => {
    const actionName = bubble.accessibilityActions?.find((action) => action.label === label)?.name;
    bubble.onAccessibilityAction?.({ nativeEvent: { actionName } } as never);
  };
  choose('a.kr');
  expect(openLink.mock.calls).toEqual([['https://a.kr']]);
  expect(openMenu).not.toHaveBeenCalled();
  choose('더보기');
  expect(openMenu).toHaveBeenCalledOnce();
});
