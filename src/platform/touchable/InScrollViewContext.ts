import {createContext} from 'react';

/** True within what fingers scroll: there it takes a moment until one that came down is known to press. */
export const InScrollViewContext = createContext(false);
