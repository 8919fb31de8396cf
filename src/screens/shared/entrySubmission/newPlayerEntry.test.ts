import {testEntryPayments} from '@/testing/paidEntries';

testEntryPayments({game: 'multiLine', isNewcomer: true});
