export class UserService {}

export const userService = new UserService();
