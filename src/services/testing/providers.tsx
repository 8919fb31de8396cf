import type {ReactNode} from 'react';
import {Provider} from 'react-redux';

import {services, ServicesProvider} from '../registry';
import {store} from '@/store';

/** What every screen brings along, for operations that are tested without one. */
export const wrapper = ({children}: {children: ReactNode}) => (
  <Provider store={store}>
    <ServicesProvider value={services}>{children}</ServicesProvider>
  </Provider>
);
