/** Opens an address in the app of the phone that it belongs to, also when the tap for it is long over. */
export async function openApp(url: string): Promise<void> {
  const { AppLauncher } = await import('@capacitor/app-launcher');
  const { completed } = await AppLauncher.openUrl({ url });
  if (!completed) throw new Error('The other app has not opened');
}
