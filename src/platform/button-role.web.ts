/**
 * The role alone makes a `<button>`, which may hold no other button and loses the keyboard's focus while it is busy; set
 * by hand, it leaves the box a `<div>`.
 */
export const buttonRole = {
  ref: (element: unknown) => (element as Element | null)?.setAttribute("role", "button"),
};
