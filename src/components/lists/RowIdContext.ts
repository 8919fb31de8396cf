import {createContext} from 'react';

/** ID of the surrounding list row. Changes when the list recycles the view for another row. */
export const RowIdContext = createContext<unknown>(undefined);
