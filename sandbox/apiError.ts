/** An error that the sandbox returns as a response. The app uses `code` to choose the message for the player. */
export class ApiError extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message = 'Refused',
  ) {
    super(message);
  }
}
