/** An error that the sandbox returns as a response. The app chooses its message by `code`. */
export class ApiError extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message = 'Refused',
  ) {
    super(message);
  }
}
