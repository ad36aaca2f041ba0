import { postSearchesClick } from '@/api/search';
import { useRequest } from '@/stores/useRequest';

/** Lets the service learn what was opened of the results. Nobody waits for it. */
export function useClickReport(keyword: string) {
  const clicks = useRequest('postSearchesClick', 'write');
  return (type: 'product' | 'crew' | 'user', id: number) => {
    clicks
      .run(() => postSearchesClick({ id, type, keyword }), { key: `${type} ${id}` })
      .catch(() => undefined);
  };
}
