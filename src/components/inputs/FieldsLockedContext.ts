import {createContext} from 'react';

/** True while a form works on what its fields hold: then nobody changes them. */
export const FieldsLockedContext = createContext(false);
