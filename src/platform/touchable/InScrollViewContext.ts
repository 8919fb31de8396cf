import {createContext} from 'react';

/** True inside a scroll view, where controls delay their pressed state because the touch may start a scroll. */
export const InScrollViewContext = createContext(false);
