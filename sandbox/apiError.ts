/** Thrown by route handlers to return an error response. The app maps `code` to a message for the player. */
export class ApiError extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message = 'Refused',
  ) {
    super(message);
  }
}
