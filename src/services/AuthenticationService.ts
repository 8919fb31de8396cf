export class AuthenticationService {}

export const authenticationService = new AuthenticationService();
