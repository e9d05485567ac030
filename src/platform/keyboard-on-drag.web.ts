/** In a browser any scrolling would end the typing, also when the list moves by itself. */
export const hideKeyboardOnDrag = {};
