export interface Point {
  x: number;
  y: number;
}

export interface Size {
  width: number;
  height: number;
}

/** How a picture lies in its frame: its scale, 1 being the whole of it, and how far its centre is from the frame's. */
export interface ZoomView extends Point {
  scale: number;
}

export const WHOLE: ZoomView = { scale: 1, x: 0, y: 0 };

export const MAX_ZOOM = 5;

/** Scales a view so that what was seen at `from` comes to lie at `to`; both are measured from the frame's centre. */
export function scaled(view: ZoomView, scale: number, from: Point, to: Point = from): ZoomView {
  const factor = scale / view.scale;
  return { scale, x: to.x - (from.x - view.x) * factor, y: to.y - (from.y - view.y) * factor };
}

export const heldScale = (scale: number) => Math.min(MAX_ZOOM, Math.max(1, scale));

/** Holds a view so that the picture's edges don't come into the frame, and what is smaller than the frame stays centred. */
export function inBounds({ scale, x, y }: ZoomView, frame: Size, picture?: Size): ZoomView {
  const fitted = fittedSize(frame, picture);
  const held = (offset: number, length: number, room: number) => {
    const most = Math.max(0, (length * scale - room) / 2);
    return Math.min(most, Math.max(-most, offset));
  };
  return { scale, x: held(x, fitted.width, frame.width), y: held(y, fitted.height, frame.height) };
}

/** How large a picture is that shows whole in its frame; the frame's size until the picture's own is known. */
export function fittedSize(frame: Size, picture?: Size): Size {
  if (!picture?.width || !picture.height) return frame;
  const factor = Math.min(frame.width / picture.width, frame.height / picture.height);
  return { width: picture.width * factor, height: picture.height * factor };
}
