const TOUCH_TARGET = 44;
const reach = (size: number) => Math.max(0, (TOUCH_TARGET - size) / 2);

/** How far a control must answer outside its own edges so that a finger finds it. */
export const touchSlop = (height: number, width = TOUCH_TARGET) => ({
  top: reach(height),
  bottom: reach(height),
  left: reach(width),
  right: reach(width),
});
