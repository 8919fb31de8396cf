export class BranchService {}

export const branchService = new BranchService();
