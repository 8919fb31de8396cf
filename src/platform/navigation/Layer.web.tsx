/*
 * Browser layer that is `inert` while covered; `tabIndex` -1 lets code focus it without making it
 * a Tab stop.
 */
import {useRestoreFocus} from './focus.web';
import type {LayerProps} from './Layer';

export function Layer({isCovered, isHidden, children}: LayerProps) {
  const layer = useRestoreFocus(isCovered);
  return (
    <div
      ref={layer}
      inert={isCovered}
      aria-hidden={isCovered}
      tabIndex={-1}
      style={isHidden ? hiddenStyle : style}
    >
      {children}
    </div>
  );
}

const style = {display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0, outline: 'none'} as const;
/**
 * `visibility` keeps the hidden layer's size, unlike `display: 'none'`.
 */
const hiddenStyle = {...style, visibility: 'hidden'} as const;
