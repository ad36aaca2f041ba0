import { postSearchesClick } from '@/api/search';
import { useRequest } from '@/stores/useRequest';

/** Reports to the service which result was opened, without waiting for the response. */
export function useClickReport(keyword: string) {
  const clicks = useRequest('postSearchesClick', 'write');
  return (type: 'product' | 'crew' | 'user', id: number) => {
    clicks
      .run(() => postSearchesClick({ id, type, keyword }), { key: `${type} ${id}` })
      .catch(() => undefined);
  };
}
