/** False while another screen or tab covers this one: for cameras, live views and status bars. */
export { useIsFocused as useScreenFocused } from "expo-router";
