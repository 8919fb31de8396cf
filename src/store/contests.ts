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

/** Identifies a contest. The ID alone isn't enough, because a wheel contest and a multi-line contest can share it. */
export type ContestScope = {contestId: string; contestRenderType: OpenEnum<ContestRenderTypes>};

/** A multi-line or wheel contest without its questions. Each screen fetches the questions that it needs. */
export type StoredMultiLineContest = Pick<MultiLineContestType, 'type' | 'contestData' | 'wheelsData'> & {
  _id: string;
  renderType: OpenEnum<ContestRenderTypes>;
  entryFeePerLegPerPrizeType?: PerPrizeType<{[legs: string]: Cents}>;
};

export type StoredContest = StoredMultiLineContest | SquadContestType | PickEmContestType;

type ContestsState = {[contestKey: string]: StoredContest};

const initialState: ContestsState = {};

/** Contests aren't cleared on logout, because they are the same for all players. */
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
