import { crashlyticsErrorTrack } from '@/foundation/tracking/tracking';
import { logError } from '@/platform/log';
import type { ErrorBody } from '@/records';

/** The fields of a request's error that the app reads. */
type RequestError = {
  message?: string;
  config?: { url?: string };
  response?: { status: number; data?: ErrorBody };
};

/** A 403 with one of these means that the account is blocked, not that the request was refused. */
const ACCOUNT_BLOCK_CODES = [10302, 25309, 55501, 55502];

/** The HTTP status; undefined if the service did not respond. */
export function errorStatus(error: unknown): number | undefined {
  return (error as RequestError | undefined)?.response?.status;
}

/** The service's own error number. */
export function errorCode(error: unknown): number | undefined {
  const code = (error as RequestError | undefined)?.response?.data?.code;
  return typeof code === 'number' ? code : undefined;
}

/** A proxy has answered with a page of its own, which says nothing about the user. */
export const isProxyPage = (error: unknown): boolean =>
  /^\s*</.test(String((error as RequestError | undefined)?.response?.data));

/** The record doesn't exist, or this user may not see it. */
export const isForbiddenOrMissing = (error: unknown): boolean =>
  [403, 404].includes(errorStatus(error) ?? 0);

export function isCanceled(error: unknown): boolean {
  return (error as RequestError | undefined)?.message === 'canceled';
}

/**
 * The service may or may not have handled the request: there was no response, or a status from 500
 * on, which a proxy can send by itself. Before a create is sent again, look for its record.
 */
export function isOutcomeUnknown(error: unknown): boolean {
  return (errorStatus(error) ?? 500) >= 500 && !isCanceled(error);
}

export function isAccountBlock(error: unknown): boolean {
  return errorStatus(error) === 403 && ACCOUNT_BLOCK_CODES.includes(errorCode(error) ?? 0);
}

/**
 * Logs and reports a failed request, and tells `onBlock` when it failed because the account is
 * blocked. The caller rethrows or shows a message by itself.
 */
export function handleErrorRequest(
  error: unknown,
  label = 'Error',
  onBlock?: (code: number) => void,
): void {
  const { message, config } = (error ?? {}) as RequestError;
  const status = errorStatus(error);
  const code = errorCode(error);
  logError(label, status, code, message);
  // Never the error itself: it holds the access token and what the user sent.
  const path = config?.url?.replace(/^https?:\/\/[^/]*|\?.*/g, '');
  crashlyticsErrorTrack(new Error([label, status, code, message, path].join(' | ')), label);
  if (!code || !onBlock || !isAccountBlock(error)) return;
  try {
    onBlock(code);
  } catch {
    // The caller rethrows the original error: an error thrown here must not replace it.
    logError(label, 'could not end the blocked session');
  }
}
