import type { TextStyle } from "react-native";

/** For a text of one line in which words have a ground of their own. */
export const CUT_LINE: TextStyle | undefined = undefined;

/** For those words, so that none of them is cut in the middle. */
export const UNCUT_WORDS: TextStyle | undefined = undefined;
