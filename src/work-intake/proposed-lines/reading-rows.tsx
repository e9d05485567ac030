import { View } from "react-native";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { joined } from "@/words/joined";
import { LineCites } from "../citations/line-cites";
import { Busy } from "./busy";
import { sizeOf, titleOf } from "./line-look";
import type { Reading } from "./use-reading";

/** What the server is doing with the photos, and the lines that it has found so far. */
export function ReadingRows({ step, partial }: Reading) {
  const { lines = [], cited } = partial ?? {};
  const found = lines.length > 0 && `${lines.length} found so far`;
  return (
    <Rows>
      <Row left={<Busy />} title="Reading it…" subtitle={joined([step, found])} whole />
      {lines.map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: lines only come at the end, and two may say the same
        <View key={index}>
          <Row title={titleOf(line)} subtitle={sizeOf(line)} whole />
          <LineCites cite={line.cite} places={cited} line={line} />
        </View>
      ))}
    </Rows>
  );
}
