/** The backend's way to say no: a code that the client looks texts up by. */
export class ApiError extends Error {
  constructor(
    readonly status: number,
    readonly code: string,
    message = 'Refused',
  ) {
    super(message);
  }
}
