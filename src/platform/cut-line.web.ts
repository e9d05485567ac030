import type { TextStyle } from "react-native";

const betweenWords: object = {
  display: "-webkit-box",
  WebkitBoxOrient: "vertical",
  WebkitLineClamp: 1,
  whiteSpace: "pre-wrap",
};

/** The browser would draw the ground of a marked word over the dots that the line ends with, so it ends between words. */
export const CUT_LINE: TextStyle = betweenWords;

const inOnePiece: object = { display: "inline-block" };

/** Of a word that is cut the browser would draw the ground over the dots as well; what stands in one piece goes whole. */
export const UNCUT_WORDS: TextStyle = inOnePiece;
