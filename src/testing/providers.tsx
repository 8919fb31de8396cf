import type {ReactNode} from 'react';
import {Provider} from 'react-redux';

import {services, ServicesProvider} from '@/services/registry';
import {store} from '@/store';

/** For what is tested without a screen around it: `render(element, {wrapper})`, `renderHook(useThing, {wrapper})`. */
export const wrapper = ({children}: {children: ReactNode}) => (
  <Provider store={store}>
    <ServicesProvider value={services}>{children}</ServicesProvider>
  </Provider>
);
