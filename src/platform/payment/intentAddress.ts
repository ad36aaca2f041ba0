export type Intent = {
  action: string;
  data?: string;
  /** The app that the page has in mind. */
  packageName?: string;
};

/**
 * Takes an "intent:" address apart. It comes from a web page, so only what a browser would let it
 * say is read: no component, no selector, no flags, and no target that reaches into the phone.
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
