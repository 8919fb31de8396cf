/** Duration in milliseconds. Some native calls never settle on certain devices. */
const maxWait = 2000;

/** Returns the result of a native call, or `fallback` if the call fails or times out. */
export async function callWithFallback<Result, Fallback>(
  call: () => Promise<Result>,
  fallback: Fallback,
): Promise<Result | Fallback> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<Fallback>(resolve => {
    timer = setTimeout(resolve, maxWait, fallback);
  });
  try {
    return await Promise.race([call(), timeout]);
  } catch {
    return fallback;
  } finally {
    clearTimeout(timer);
  }
}
