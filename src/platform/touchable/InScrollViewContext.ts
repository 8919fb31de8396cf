import {createContext} from 'react';

/** True inside a scroll view. There, controls wait before they look pressed, because the touch may start to scroll. */
export const InScrollViewContext = createContext(false);
