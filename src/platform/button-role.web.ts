/**
 * The role alone makes a `<button>`, which may hold no other button and loses the keyboard's focus while it is busy; set
 * by hand, it leaves the box a `<div>`.
 */
export const buttonRole = {
  ref: (element: unknown) => (element as Element | null)?.setAttribute("role", "button"),
  // While it is busy, Enter mustn't press the box that it stands in.
  onKeyDown: (event: { key: string; currentTarget: unknown; stopPropagation: () => void }) => {
    const isBusy = (event.currentTarget as Element).ariaDisabled === "true";
    if (isBusy && (event.key === "Enter" || event.key === " ")) event.stopPropagation();
  },
};
