/** How closely the phone is followed, and the notice that stands while it is. */
export interface WatchOptions {
  /** The least distance and time between two readings. */
  metres: number;
  ms: number;
  notice: { title: string; body: string; colour: string };
}
