/** Returns the ID of the navigation stack for a modal screen. */
export const getModalId = (screen: string) => `modal-${screen}`;
