/** The part between the scheme and the path; other texts are returned unchanged. */
export function getHostname(url: string): string {
  return /^https?:\/\/([^/?#]*)/i.exec(url)?.[1] ?? url;
}

const uri = /[a-z\d@\-:%._\\+~#=]{1,256}\.[a-z\d()]{1,6}\b[a-z\d@\-():%_\\+.~#?&/=]*/i;

/** The first part of a text that looks like a web address, without its scheme. */
export function matchUri(text: string): string {
  return uri.exec(text)?.[0] ?? '';
}

const escapes: Record<string, string> = { '\n': '\\n', '\r': '\\r', '\t': '\\t' };

/**
 * Parses JSON whose strings may contain unescaped line breaks and tabs (so it must not be
 * pretty-printed). Returns the text itself if it isn't JSON.
 */
export function parseJSON(text: unknown = ''): unknown {
  if (typeof text !== 'string') return text;
  try {
    return JSON.parse(text.replace(/[\n\r\t]/g, (sign) => escapes[sign] ?? sign));
  } catch {
    return text;
  }
}

/** Base64 of a Latin-1 text; a text with other characters is returned unchanged. */
export function btoa(text: string): string {
  try {
    return globalThis.btoa(text);
  } catch {
    return text;
  }
}

export function atob(text: string): string {
  try {
    return globalThis.atob(text);
  } catch {
    return text;
  }
}
