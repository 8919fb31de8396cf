/*
 * Runs the shared payment tests for a newcomer in `multiLine`.
 */
import {testPayments} from '@/testing/paidEntries';

testPayments({game: 'multiLine', isNewcomer: true});
