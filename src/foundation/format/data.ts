/** Everything between the scheme and the path; another text stays as it is. */
export function getHostname(url: string): string {
  return /^https?:\/\/([^/?#]*)/i.exec(url)?.[1] ?? url;
}

const uri = /[a-z\d@\-:%._\\+~#=]{1,256}\.[a-z\d()]{1,6}\b[a-z\d@\-():%_\\+.~#?&/=]*/i;

/** The first part of a text that looks like a web address, without its scheme. */
export function matchUri(text: string): string {
  return uri.exec(text)?.[0] ?? '';
}

const escapes: Record<string, string> = { '\n': '\\n', '\r': '\\r', '\t': '\\t' };

/** Reads JSON whose texts hold line breaks as they were typed. What is no JSON comes back as it is. */
export function parseJSON(text: unknown = ''): unknown {
  if (typeof text !== 'string') return text;
  try {
    return JSON.parse(text.replace(/[\n\r\t]/g, (sign) => escapes[sign] ?? sign));
  } catch {
    return text;
  }
}

/** One byte for each character; a text that has others comes back as it is. */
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
