/** The id of the stack in which a screen is shown as a modal. */
export const getModalId = (screen: string) => `modal-${screen}`;
