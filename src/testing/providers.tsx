import type {ReactNode} from 'react';
import {Provider} from 'react-redux';

import {services, ServicesProvider} from '@/services/registry';
import {store} from '@/store';

/** Provides the store and the services. Use it as `render(element, {wrapper})` or `renderHook(useThing, {wrapper})`. */
export const wrapper = ({children}: {children: ReactNode}) => (
  <Provider store={store}>
    <ServicesProvider value={services}>{children}</ServicesProvider>
  </Provider>
);
