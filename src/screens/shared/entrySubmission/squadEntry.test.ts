import {testEntryPayments} from '@/testing/paidEntries';

testEntryPayments({game: 'squad'});
