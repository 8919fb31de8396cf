/*
 * Exercises `LongList` with paginated, empty and very long data. A simulated backend in module
 * scope feeds the entry history through `usePagedRows`, and its switch makes requests fail on
 * demand. The long list keeps picks in a small Redux store of its own, so that a press doesn't
 * have to pass through the list. Backend and store both live outside the components and keep their
 * contents when the page is closed and opened again.
 */
import {configureStore, createSlice, type PayloadAction} from '@reduxjs/toolkit';
import {useRef, useState} from 'react';
import {View} from 'react-native';
import Animated, {useAnimatedScrollHandler, useAnimatedStyle, useSharedValue} from 'react-native-reanimated';
import {Provider, useSelector} from 'react-redux';

import {
  LongList,
  NoEntries,
  SecondaryButton,
  Text,
  ToggleButton,
  usePagedRows,
  type LongListRef,
} from '@/components';
import {Typography} from '@/theme';

import {styles} from '../gallery.styles';
import {Example} from '../Example';

const questions = Array.from({length: 3000}, (_, index) => ({
  _id: String(index + 1),
  title: `Player ${index + 1}`,
}));

type Question = (typeof questions)[number];
type QuestionPick = {questionId: string; side: string};

const noPicks: {[questionId: string]: string} = {};
const picks = createSlice({
  name: 'picks',
  initialState: noPicks,
  reducers: {
    // Immer turns this assignment into an immutable update. A question holds one side at most, so
    // picking UNDER replaces OVER. Pressing the active side again stores the same value and
    // doesn't clear the pick.
    pick(state, {payload: {questionId, side}}: PayloadAction<QuestionPick>) {
      state[questionId] = side;
    },
  },
});
const store = configureStore({reducer: picks.reducer});

/** Subscribes only to its own question, so a press re-renders a single row. */
function PickButton({questionId, side}: QuestionPick) {
  // Selecting a boolean, not the whole state, is what limits re-renders: `useSelector` skips the
  // component while the result stays the same. A question without a pick yields `undefined`, so
  // neither of its buttons is active.
  const isActive = useSelector((state: ReturnType<typeof store.getState>) => state[questionId] === side);
  return (
    <ToggleButton
      isActive={isActive}
      onPress={() => void store.dispatch(picks.actions.pick({questionId, side}))}
    >
      <Text style={Typography.BUTTON}>{side}</Text>
    </ToggleButton>
  );
}

/**
 * Defined outside the component, so the list gets the same function on each render. It needs no
 * pick in its arguments, because the buttons read the store themselves.
 */
const renderQuestion = ({_id, title}: Question) => (
  <View style={styles.listRow}>
    <Text style={[Typography.BODY, styles.listText]}>{title}</Text>
    <PickButton questionId={_id} side="OVER" />
    <PickButton questionId={_id} side="UNDER" />
  </View>
);

function Questions() {
  const list = useRef<LongListRef>(null);
  const offset = useSharedValue(0);
  // Writes the offset to a shared value instead of React state, so scrolling fades the button
  // without rendering the list again.
  const handleScroll = useAnimatedScrollHandler(({contentOffset}) => offset.set(contentOffset.y));
  // The button is invisible at the top and reaches full opacity after 200 points: an offset of 50
  // gives 0.25, and 400 is capped at 1.
  const fadeIn = useAnimatedStyle(() => ({opacity: Math.min(offset.get() / 200, 1)}));
  return (
    <Provider store={store}>
      <Animated.View style={fadeIn}>
        <SecondaryButton text="TO THE TOP" onPress={() => list.current?.scrollToTop({animated: true})} />
      </Animated.View>
      <LongList ref={list} onScroll={handleScroll} rows={questions} renderRow={renderQuestion} />
    </Provider>
  );
}

/** Simulates a slow backend. */
const backend = {
  isDown: false,
  entries: Array.from({length: 30}, (_, index) => ({_id: `${30 - index}`})),
  // Pages count from 1. With a count of 3, page 1 is `slice(0, 3)`, which holds entries 30, 29 and
  // 28. Page 10 ends at 30 of 30 entries, so it reports no more results.
  async getEntries({page, count}: {page: number; count: number}) {
    await new Promise(resolve => setTimeout(resolve, 300));
    // Checked after the delay, so switching the backend off also fails requests that are already
    // waiting.
    if (backend.isDown) throw new Error('The backend is down');
    const entries = backend.entries.slice((page - 1) * count, page * count);
    return {entries, _metaData: {hasMoreResults: page * count < backend.entries.length}};
  },
  settleEntry() {
    // New entries go to the front, which shifts the later pages: after entry 31 is added, page 1
    // holds 31, 30 and 29, and 28 moves to page 2.
    backend.entries = [{_id: `${backend.entries.length + 1}`}, ...backend.entries];
  },
};

function EntryHistory() {
  // Starts from the backend's own flag, which may still be set from an earlier visit.
  const [isDown, setIsDown] = useState(backend.isDown);
  const history = usePagedRows({
    params: {count: 3},
    // `page` is an object with both the page number and the `count` from `params`.
    fetchPage: page => backend.getEntries(page),
    getRows: response => response.entries,
  });
  const toggleBackend = () => {
    // The backend's flag decides whether requests fail; the state copy only makes the toggle
    // render again.
    backend.isDown = !isDown;
    setIsDown(backend.isDown);
  };
  const settleEntry = () => {
    backend.settleEntry();
    // Refetching just the first page would leave a loaded second page out of step, with entry 28
    // missing from both.
    void history.refetchLoadedPages();
  };
  return (
    <>
      <View style={[styles.row, styles.inset]}>
        <ToggleButton isActive={isDown} onPress={toggleBackend}>
          <Text style={Typography.BUTTON}>OUT OF ORDER</Text>
        </ToggleButton>
        <SecondaryButton text="SETTLE AN ENTRY" onPress={settleEntry} />
      </View>
      <View style={styles.smallScreen}>
        <LongList
          {...history}
          header={<Text style={Typography.TITLE}>Settled entries</Text>}
          renderRow={({_id}, index) => (
            <View style={[styles.listRow, index % 2 === 1 && styles.secondRow]}>
              <Text style={[Typography.BODY, styles.listText]}>{`Entry ${_id}`}</Text>
            </View>
          )}
          onRefresh={history.refresh}
        />
      </View>
    </>
  );
}

/**
 * Each value is spread into a `LongList` without rows, so the props alone decide what takes the
 * place of the rows. The keys serve as the example titles.
 */
const emptyLists = {
  Loading: {isLoading: true},
  'Failed to load': {error: new Error('The backend is down'), retry: () => {}},
  Empty: {empty: <NoEntries titleKey="No entries yet" hideButton />},
};

export const Lists = () => (
  <>
    <Example name="A paginated list whose requests can fail" isWide>
      <EntryHistory />
    </Example>
    {Object.entries(emptyLists).map(([name, state]) => (
      <Example key={name} name={name} isWide>
        <View style={styles.smallScreen}>
          <LongList {...state} rows={[]} renderRow={() => null} />
        </View>
      </Example>
    ))}
    <Example name="3,000 rows" isWide>
      <View style={styles.backdrop}>
        <Questions />
      </View>
    </Example>
  </>
);
