import { Text, type TextProps } from "react-native";
import { withAddressBreaks } from "@/platform/address-breaks";

const DAY = /\b(?:(?:Mon|Tue|Wed|Thu|Fri|Sat|Sun) )?\d{1,2} (?:Jan|Feb|Mar|Apr|May|Jun|Jul|Aug|Sep|Oct|Nov|Dec)\b/g;
const SIZE = /[\d?]+(?:\.\d+)?(?: × [$\d?][\d,.]*)+(?: mm)?/g;
const AMOUNT = /\d (?:am|pm|min|hr|km|mm|MB|GB)\b/g;

const inOnePiece = (words: string) => words.replaceAll(" ", "\u00a0");

/** The words with blanks that no line ends at within a day, a time, a size or a sum, or before a "·". */
export const keptWhole = (words: string): string =>
  words.replace(DAY, inOnePiece).replace(SIZE, inOnePiece).replace(AMOUNT, inOnePiece).replaceAll(" ·", "\u00a0·");

/** For lines of small facts: they break between the facts, not within them. */
export const FlowingText = ({ children, ...text }: TextProps) => (
  <Text {...text}>{typeof children === "string" ? withAddressBreaks(keptWhole(children)) : children}</Text>
);
