import { Text, type TextProps } from "react-native";
import { withAddressBreaks } from "@/platform/address-breaks";

const DAY =
  /\b(?:(?:Mon|Tue|Wed|Thu|Fri|Sat|Sun) )?\d{1,2} (?:Jan|Feb|Mar|Apr|May|Jun|Jul|Aug|Sep|Oct|Nov|Dec)(?: \d{4})?\b/g;
const SIZE = /[\d?]+(?:\.\d+)?(?: × [$\d?][\d,.]*)+(?: mm)?/g;
const AMOUNT = /\d (?:am|pm|min|hr|km|mm|MB|GB)\b/g;
const DISTANCE = /\b\d+ (?:second|minute|hour|day|week|month|year)s? (?:ago|late)\b/g;
const POSTCODE = /\b(?:ACT|NSW|NT|QLD|SA|TAS|VIC|WA) \d{4}\b/g;

const inOnePiece = (words: string) => words.replaceAll(" ", "\u00a0");

/** The words with blanks that no line ends at within a day, a time, a size, a sum or a postcode, or before a "·". */
export const keptWhole = (words: string): string =>
  [DAY, SIZE, AMOUNT, DISTANCE, POSTCODE]
    .reduce((text, piece) => text.replace(piece, inOnePiece), words)
    .replaceAll(" ·", "\u00a0·");

/** For lines of small facts: they break between the facts, not within them. */
export const FlowingText = ({ children, ...text }: TextProps) => (
  <Text {...text}>{typeof children === "string" ? withAddressBreaks(keptWhole(children)) : children}</Text>
);
