/** Each kind of device looks for the screen to open under a name of its own. */
export const toLinkPaths = (path: string): Record<string, string> => ({
  deeplink_url: path,
  $deeplink_path: path,
  $android_deeplink_path: path,
  $ios_deeplink_path: path,
});
