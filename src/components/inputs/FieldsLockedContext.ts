import {createContext} from 'react';

/** True while the form is being submitted. Disables all controls in the form. */
export const FieldsLockedContext = createContext(false);
