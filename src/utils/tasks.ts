import {reportError} from './reportError';

/** Runs tasks in order, up to `maxConcurrency` at a time. Resolves when all have finished, even if some fail. */
export async function runTasks(tasks: (() => Promise<unknown>)[], maxConcurrency = 3) {
  /** The workers share this iterator so that each task runs only once. */
  const remainingTasks = tasks.values();
  const startWorker = async () => {
    for (const task of remainingTasks) {
      try {
        await task();
      } catch (error) {
        reportError(error);
      }
    }
  };
  await Promise.all(Array.from({length: maxConcurrency}, startWorker));
}
