import { openAddress } from '../systemLinks';

/**
 * Opens an "intent:" address, which only Android's pages have, in the app that it names, or that
 * app's store page if it isn't installed. Rejects when neither works.
 */
export async function openIntent(intent: string): Promise<void> {
  const { address, packageName } = parseIntent(intent);
  try {
    await openAddress(address);
  } catch (error) {
    if (!packageName) throw error;
    await openAddress(`market://details?id=${packageName}`);
  }
}

type Intent = {
  /** For the other app; empty if there is none that a page may open. */
  address: string;
  packageName: string;
};

/**
 * Because web pages supply it, only the parts that browsers accept are read: no component, no
 * selector, no flags, and no local target such as "file:".
 */
export function parseIntent(intent: string): Intent {
  const [, target = '', text = ''] = /^intent:([^#]*)(?:#Intent;(.*))?$/is.exec(intent) ?? [];
  const [own = ''] = text.split(/(?:^|;)SEL;/);
  const fields = new Map(own.split(';').map(readField));
  const scheme = fields.get('scheme');
  const address = scheme ? `${scheme}:${target}` : target;
  const packageName = fields.get('package') ?? '';
  return {
    address: /^(?!(file|content|javascript):)[a-z][a-z\d+.-]*:/i.test(address) ? address : '',
    packageName: /^[\w.]+$/.test(packageName) ? packageName : '',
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
