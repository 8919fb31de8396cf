/*
 * Runs the shared `testPayments` cases with squad as their game.
 */
import {testPayments} from '@/testing/paidEntries';

testPayments({game: 'squad'});
