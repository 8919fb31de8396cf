import {createContext} from 'react';

/** ID of the list row that contains the component. It changes when the list recycles the view for another row. */
export const RowIdContext = createContext<unknown>(undefined);
