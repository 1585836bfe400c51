import { platformName } from '../plugins/runtime';

const OWN_PATHS = { ios: '$ios_deeplink_path', android: '$android_deeplink_path', web: undefined };

/** The first of the keys under which the services put the target of a link. */
export function pickDeepLinkPath(data: Record<string, unknown>): string | undefined {
  const own = OWN_PATHS[platformName()];
  const keys = [...(own ? [own] : []), 'deeplink_url', '$deeplink_url', '$deeplink_path'];
  return keys.map((key) => data[key] as string | undefined).find(Boolean);
}
