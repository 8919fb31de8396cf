export class MMPService {}

export const mmpService = new MMPService();
