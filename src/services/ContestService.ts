export class ContestService {}

export const contestService = new ContestService();
