/** What only the phone can do for a ring. */
export interface CallsModule {
  /** Rings like a phone call for so many milliseconds; a locked phone comes up with the page. */
  ring(title: string, text: string, ms: number): void;
  stopRinging(): void;
  /** Sets the page of HTML that a ring fills the screen with, also while it is open. Its links are its buttons: "ring:answer". */
  show(page: string): void;
  /** Closes the page. */
  close(): void;
  /** Speaks with the phone's voice, in place of what it is saying. */
  say(text: string): void;
  /** Whether a ring may fill the locked screen. */
  canRingFullScreen(): boolean;
  /** What is pressed on the page, by the end of its link, and "decline" on the phone's own notice of the ring. */
  addListener(event: "onPress", listener: (press: { id: string }) => void): unknown;
}
