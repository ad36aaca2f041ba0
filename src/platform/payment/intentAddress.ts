export type Intent = {
  action: string;
  data?: string;
  /** The app that should open it. */
  packageName?: string;
};

/**
 * Parses an "intent:" address. Because web pages supply it, only the parts that browsers accept are
 * read: no component, no selector, no flags, and no local target such as "file:".
 */
export function parseIntent(address: string): Intent | undefined {
  const [, target = '', text = ''] = /^intent:([^#]*)(?:#Intent;(.*))?$/is.exec(address) ?? [];
  const [own = ''] = text.split(/(?:^|;)SEL;/);
  const fields = new Map(own.split(';').map(readField));
  const scheme = fields.get('scheme');
  if (scheme && !/^(?!(file|content|javascript)$)[a-z][a-z\d+.-]*$/i.test(scheme)) return undefined;
  const packageName = fields.get('package') ?? '';
  return {
    action: fields.get('action') || 'android.intent.action.VIEW',
    data: scheme && `${scheme}:${target}`,
    packageName: /^[\w.]+$/.test(packageName) ? packageName : undefined,
  };
}

function readField(field: string): [name: string, value: string] {
  const [name = '', ...rest] = field.split('=');
  const value = rest.join('=');
  try {
    return [name, decodeURIComponent(value)];
  } catch {
    return [name, value];
  }
}
