import type {ReactNode} from 'react';
import {Provider} from 'react-redux';

import {services, ServicesProvider} from '@/services/registry';
import {store} from '@/store';

/** Provides the store and the services to `render(element, {wrapper})` and `renderHook(useThing, {wrapper})`. */
export const wrapper = ({children}: {children: ReactNode}) => (
  <Provider store={store}>
    <ServicesProvider value={services}>{children}</ServicesProvider>
  </Provider>
);
