import { APP_SCHEME } from '@/foundation/config';
import { pathOnService } from '@/navigation/pathOnService';
import type { OpenedLink } from '@/platform/services/deepLinkService';

/**
 * The target of a link from the deep-link service. Anybody can create such links, so only the app's
 * own screens and secure web pages are accepted.
 */
export function allowedLinkTarget(
  { isOwn, path, fallback = {} }: OpenedLink,
  system: string,
): string | undefined {
  if (!isOwn) return undefined;
  if (path) {
    if (path.startsWith(APP_SCHEME) || pathOnService(path) !== undefined) return path;
    return /^[a-z][a-z\d+.-]*:/i.test(path)
      ? undefined
      : `${APP_SCHEME}${path.replace(/^\/+/, '')}`;
  }
  const page = system === 'ios' ? fallback.ios : fallback.android;
  return page?.startsWith('https://') ? page : undefined;
}
