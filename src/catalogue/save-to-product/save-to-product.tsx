/*
 * Shows how a line of a job differs from its product, lets the user tick which differences go onto
 * the product, and saves those. The line's id comes from the route, and the preview read with it
 * decides whether a hint or the form appears. The form keeps only what the user changed about the
 * ticks and the choice for the other open lines, and hands both to saveLineToProduct. What can be
 * ticked, and whether saving is offered at all, comes from the preview.
 */
import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, Text } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { SaveToProductPreview as Preview } from "@/records/line-products";
import { toggled } from "@/records/toggled";
import { Button } from "@/screen-kit/button";
import { Hint } from "@/screen-kit/hint";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Rows } from "@/screen-kit/rows";
import { Deletable, useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { Problem } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useLines } from "@/screen-kit/use-lines";
import { joined } from "@/words/joined";
import { Choice } from "../product-choice/choice";
import { saveLineToProduct } from "./save-line";
import { openInWords, otherLines, settledInWords } from "./save-words";

/**
 * Serves both cases in which there is nothing to show: a route without a line id, and the gone
 * view handed to Loaded.
 */
const NO_PRODUCT = new Error("This line isn't made from a product that can be changed from here.");

/** Makes what was changed on a line of a job its product's own. */
export function SaveToProduct() {
  // The body sits inside Deletable because SaveForm, further down, takes useDeleteAndLeave from
  // the same module.
  return (
    <Deletable>
      <SaveBody />
    </Deletable>
  );
}

function SaveBody() {
  const { lineId } = useLocalSearchParams<{ lineId?: string }>();
  // Hooks have to run on every render, so this one is called even without a line id, with null in
  // place of its parameters. The early return may only come after it.
  const read = useRpc("products:saveToProductPreview", lineId ? { lineId } : null);
  const noProduct = <Problem error={NO_PRODUCT} />;
  if (!lineId) return noProduct;
  // The names and the differences get defaults as the preview is unpacked, so the views below can
  // build sentences and ask for a length without checking. A default steps in for undefined only,
  // not for null.
  return (
    <Loaded read={read} gone={noProduct}>
      {({ productName = "the product", lineName = "this line", differences = [], ...preview }) => (
        <Page>
          <Stack.Screen options={{ title: `Save to ${productName}` }} />
          <Differences preview={{ ...preview, productName, lineName, differences }} />
        </Page>
      )}
    </Loaded>
  );
}

/**
 * Picks one of three views, and the order counts. A line that is behind its product is turned away
 * before its differences are looked at, so an empty list still gives the advice to update first.
 * The form is reached only with at least one difference.
 */
function Differences({ preview }: { preview: Preview }) {
  const { productName, lineName, behind, differences } = preview;
  if (behind)
    return (
      <Hint>{`${productName} was changed after this line was added, so Zovri can't tell which is right. Update the line from it first.`}</Hint>
    );
  if (!differences.length) return <Hint>{`${lineName} matches ${productName}.`}</Hint>;
  return <SaveForm preview={preview} />;
}

function SaveForm({ preview }: { preview: Preview }) {
  // A missing open becomes an empty list, because its length is asked for below. A missing settled
  // needs no default, since undefined > 0 is false and its hint stays away. Without maySave a hint
  // takes the place of the button.
  const { productName, lineName, differences, open = [], settled, maySave } = preview;
  const { text } = useTheme();
  const limit = useLines();
  // Holds the keys whose tick the user has turned over, not the ticks themselves. The starting
  // ticks stay in the preview, so there is no second copy to keep in step.
  const [flipped, setFlipped] = useState<readonly string[]>([]);
  // Also what is sent when no other line is open and the question is never shown.
  const [others, setOthers] = useState<"leave" | "update">("leave");
  // A turned key means the opposite of the preview's tick: ticked true and not flipped gives true
  // !== false, so on; ticked true and flipped gives true !== true, so off. The double negation
  // matters for a missing tick, as undefined !== false would switch it on.
  const isTicked = ({ key, ticked }: Preview["differences"][number]) => !!ticked !== flipped.includes(key);
  const keys = differences.filter(isTicked).map(({ key }) => key);
  // Once it is saved nothing differs any more; the form stays as it was until the user has read so.
  const saveAndLeave = useDeleteAndLeave();
  const { run, busy } = useAction(() => saveAndLeave(() => saveLineToProduct(preview, { keys, others })));

  // Works from the latest list rather than the rendered one, so two taps before the next render
  // both count.
  const turnOver = (key: string) => setFlipped((old) => toggled(old, key));
  return (
    <>
      <Hint>{`What's different on ${lineName}. Ticked ones go onto ${productName}.`}</Hint>
      <Section title="What's different">
        <Rows>
          {differences.map((difference) => (
            <Choice
              key={difference.key}
              kind="checkbox"
              on={isTicked(difference)}
              title={joined([difference.what, difference.summary], ": ")}
              subtitle={difference.hint}
              onPress={() => turnOver(difference.key)}
            />
          ))}
        </Rows>
      </Section>
      {open.length ? (
        <Section title={`${otherLines(open.length)} still being quoted`}>
          <Text numberOfLines={limit(3)} style={[font.callout, styles.open, { color: text }]}>
            {openInWords(open)}
          </Text>
          <Rows>
            <Choice
              kind="radio"
              on={others === "leave"}
              title="Leave them as they are"
              subtitle="Only lines added from now on take it."
              onPress={() => setOthers("leave")}
            />
            <Choice
              kind="radio"
              on={others === "update"}
              title="Bring them up to date too"
              subtitle="Each keeps what was set on it by hand."
              onPress={() => setOthers("update")}
            />
          </Rows>
        </Section>
      ) : (
        <Hint>{`No other lines being quoted use ${productName}. Lines added from now on take it.`}</Hint>
      )}
      {settled > 0 && <Hint>{settledInWords(settled)}</Hint>}
      {maySave ? (
        <Button
          label={`Save to ${productName}`}
          icon="cube-outline"
          disabled={!keys.length}
          busy={busy}
          onPress={run}
        />
      ) : (
        <Hint>Products are changed by whoever runs jobs.</Hint>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  // In line with the headings.
  open: { paddingHorizontal: space.lg, paddingTop: space.md, paddingBottom: space.sm },
});
