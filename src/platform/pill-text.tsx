import { type StyleProp, Text, type TextStyle } from "react-native";

export interface PillTextProps {
  /** The text, cut where its look changes. */
  pieces: { text: string; isMarked: boolean }[];
  /** How the marked pieces look. */
  pill: StyleProp<TextStyle>;
  style?: StyleProp<TextStyle>;
}

/** What stands in a text box, with some stretches drawn as pills. */
export const PillText = ({ pieces, pill, style }: PillTextProps) => (
  <Text style={style}>
    {pieces.map(({ text, isMarked }, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a piece is nothing but its place and its words
      <Text key={index} style={isMarked && pill}>
        {text}
      </Text>
    ))}
  </Text>
);
