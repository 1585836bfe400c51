/** Waits for all steps: what fails must not hold up the rest. Fails afterwards if one of them has. */
export async function settle(steps: Promise<unknown>[]): Promise<void> {
  const failed = (await Promise.allSettled(steps)).find(({ status }) => status === 'rejected');
  if (failed) throw (failed as PromiseRejectedResult).reason;
}
