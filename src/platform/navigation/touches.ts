import type {GestureResponderEvent} from 'react-native';

/** The player's fingers, as far as the system tells of them: Android's lists keep to themselves how long they are dragged. */
export const fingers = {areDown: false, lastDown: -Infinity, lastUp: -Infinity};

function noteRelease({nativeEvent}: GestureResponderEvent) {
  fingers.areDown = nativeEvent.touches.length > 0;
  fingers.lastUp = performance.now();
}

/** For the view that holds everything. */
export const fingerWatch = {
  onTouchStart() {
    fingers.areDown = true;
    fingers.lastDown = performance.now();
  },
  onTouchEnd: noteRelease,
  onTouchCancel: noteRelease,
};
