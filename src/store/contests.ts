import {createSlice, type PayloadAction} from '@reduxjs/toolkit';
import type {ContestRenderTypes} from '@/constants/schema';
import type {
  Cents,
  MultiLineContestType,
  OpenEnum,
  PerPrizeType,
  PickEmContestType,
  SquadContestType,
} from '@/services/records';
import {getContestReduxKey} from '@/utils/contests';

/** One contest id shown as two games is two contests. */
export type ContestScope = {contestId: string; contestRenderType: OpenEnum<ContestRenderTypes>};

/** A multi-line or wheel contest: what its screens share, without the questions, which each screen fetches. */
export type StoredMultiLineContest = Pick<MultiLineContestType, 'type' | 'contestData' | 'wheelsData'> & {
  _id: string;
  renderType: OpenEnum<ContestRenderTypes>;
  entryFeePerLegPerPrizeType?: PerPrizeType<{[legs: string]: Cents}>;
};

export type StoredContest = StoredMultiLineContest | SquadContestType | PickEmContestType;

type ContestsState = {[contestKey: string]: StoredContest};

const initialState: ContestsState = {};

/** The same for every player, so a log-out leaves them. */
const contests = createSlice({
  name: 'contests',
  initialState,
  reducers: {
    setContest(state, {payload: {contest}}: PayloadAction<{contest: StoredContest}>) {
      state[getContestReduxKey({contestId: contest._id, contestRenderType: contest.renderType})] = contest;
    },
  },
});

export const contestReducer = contests.reducer;
export const {setContest} = contests.actions;
