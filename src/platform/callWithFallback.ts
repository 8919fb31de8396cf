/** In milliseconds. Some devices neither answer nor refuse. */
const PATIENCE = 2000;

/** What the device answers, or what stands in for an answer that fails or doesn't come. */
export async function callWithFallback<Answer, Instead>(
  ask: () => Promise<Answer>,
  instead: Instead,
): Promise<Answer | Instead> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<Instead>(resolve => {
    timer = setTimeout(resolve, PATIENCE, instead);
  });
  try {
    return await Promise.race([ask(), tooLate]);
  } catch {
    return instead;
  } finally {
    clearTimeout(timer);
  }
}
