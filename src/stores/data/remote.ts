import { APP_BUILD_NUMBER } from '@/foundation/config';
import { parseJSON } from '@/foundation/format/data';
import { withoutNull } from '@/foundation/format/withoutNull';
import { remoteBoolean, remoteNumber, remoteText } from '@/platform/services/remoteConfig';
import type { AppRelease, RemoteConfig } from '@/records';

export type RemoteValues = RemoteConfig & {
  /** This build is older than the service still works with. */
  isForceUpdate: boolean;
  isBlockVersion: boolean;
};

/** The remote configuration as it was last fetched. A table that is none is left out. */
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

/** Somebody typed it: over several lines, or with line breaks inside its texts. */
function parsed(text: string): unknown {
  try {
    return withoutNull(JSON.parse(text));
  } catch {
    return withoutNull(parseJSON(text));
  }
}
