import {recordFailure} from './errors';

/** Starts the tasks in their order, a few at a time; ends when all have ended. A failed one stops no other. */
export async function runTasks(tasks: (() => Promise<unknown>)[], maximumInFlight = 3) {
  const waiting = tasks.values();
  const workThroughTheList = async () => {
    for (const task of waiting) {
      try {
        await task();
      } catch (cause) {
        recordFailure(cause);
      }
    }
  };
  await Promise.all(Array.from({length: maximumInFlight}, workThroughTheList));
}
