/** What the browser preview needs beside the app's own styles; on the phone nothing. */
export const PageStyle = () => null;
