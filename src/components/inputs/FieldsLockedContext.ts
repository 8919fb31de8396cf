import {createContext} from 'react';

/** True while a form is being submitted. All controls in the form are then disabled. */
export const FieldsLockedContext = createContext(false);
