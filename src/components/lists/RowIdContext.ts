import {createContext} from 'react';

/** Tells rows apart for what stands in them: a list draws another one where one has gone. */
export const RowIdContext = createContext<unknown>(undefined);
