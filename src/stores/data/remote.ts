import { APP_BUILD_NUMBER } from '@/foundation/config';
import { parseJSON } from '@/foundation/format/data';
import { withoutNull } from '@/foundation/format/withoutNull';
import { remoteBoolean, remoteNumber, remoteText } from '@/platform/services/remoteConfig';
import type { AppRelease, RemoteConfig } from '@/records';

export type RemoteValues = RemoteConfig & {
  /** The service no longer supports this build. */
  isForceUpdate: boolean;
  isBlockVersion: boolean;
};

/** The service is switched off, or this build can't be used any more. */
export const closesApp = (
  values: Pick<
    RemoteValues,
    'isRemoteConfigOn' | 'isServiceOn' | 'isForceUpdate' | 'isBlockVersion'
  >,
) =>
  values.isRemoteConfigOn && (!values.isServiceOn || values.isForceUpdate || values.isBlockVersion);

/** Reads the last fetched remote configuration. Invalid tables are left out. */
export function readRemoteValues(): RemoteValues {
  const minimumAppVersion = remoteTable<AppRelease>('minimumAppVersion');
  const blockAppBuild = remoteText('blockAppBuild');
  return {
    isRemoteConfigOn: remoteBoolean('isRemoteConfigOn'),
    isServiceOn: remoteBoolean('isServiceOn'),
    newestAppVersion: remoteTable('newestAppVersion'),
    minimumAppVersion,
    isForceUpdate: Number(APP_BUILD_NUMBER) < Number(minimumAppVersion?.build),
    blockAppBuild,
    isBlockVersion: blockAppBuild.split(',').includes(APP_BUILD_NUMBER),
    locationDistance: remoteNumber('locationDistance'),
    crewLocationDistance: remoteNumber('crewLocationDistance'),
    uploadImageQuality: remoteTable('uploadImageQuality'),
    uploadVideoQuality: remoteTable('uploadVideoQuality'),
    abTestType: remoteNumber('abTestType'),
    abTestTypeActivity: remoteNumber('abTestTypeActivity'),
    abTestTypeFilter: remoteNumber('abTestTypeFilter'),
    abTestTypeUploadOption: remoteNumber('abTestTypeUploadOption'),
    config: parsed(remoteText('config')),
  };
}

function remoteTable<Table extends object>(key: keyof RemoteConfig): Table | undefined {
  const value = parsed(remoteText(key));
  const isTable = typeof value === 'object' && !Array.isArray(value);
  return isTable ? (value as Table) : undefined;
}

/** The text is typed by hand, so its JSON may contain line breaks within strings. */
function parsed(text: string): unknown {
  try {
    return withoutNull(JSON.parse(text));
  } catch {
    return withoutNull(parseJSON(text));
  }
}
