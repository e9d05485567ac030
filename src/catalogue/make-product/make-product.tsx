import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { ProductFromLine } from "@/records/line-products";
import { toggled } from "@/records/toggled";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { Field } from "@/screen-kit/field";
import { Hint } from "@/screen-kit/hint";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Rows } from "@/screen-kit/rows";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { Problem } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { Choice } from "../product-choice/choice";
import { factsOf, linesToLink } from "./product-from-line";
import { useMakeProduct } from "./use-make-product";

/** Turns a line of a job into a product. */
export function MakeProduct() {
  const { lineId } = useLocalSearchParams<{ lineId?: string }>();
  const read = useRpc("products:fromLinePreview", lineId ? { lineId } : null);
  const gone = <Problem error={new Error("That line is gone.")} />;
  if (!lineId) return gone;
  return (
    <Loaded read={read} gone={gone}>
      {({ name = "", lineName = "this line", ...line }) => <MakeFrom read={{ ...line, name, lineName }} />}
    </Loaded>
  );
}

function MakeFrom({ read }: { read: ProductFromLine }) {
  // As it opened: once the product is made, its name is taken and the line is another thing.
  const [line] = useState(read);
  const [typed, setTyped] = useState<string>();
  const [dropped, setDropped] = useState<readonly string[]>([]);
  const make = useMakeProduct(line);
  const name = typed ?? line.name;
  const isTaken = line.nameTaken && typed === undefined;
  const facts = factsOf(line);
  const lines = linesToLink(line);
  const isKept = ({ key }: { key: string }) => !dropped.includes(key);

  const flip = (key: string) => setDropped((now) => toggled(now, key));
  const screen = useFormScreen({
    changed: typed !== undefined || dropped.length > 0,
    save: () =>
      make({
        lineId: line.lineId,
        name: name.trim(),
        bring: Object.fromEntries(facts.filter((fact) => !isKept(fact)).map(({ key }) => [key, false as const])),
        link: lines.map(({ id }) => id).filter((id) => isKept({ key: id })),
      }),
    next: async ({ id, name, words }) => {
      if (await confirm(`Made ${name}`, words, "Open product", false, "Done")) openScreen("/products/[id]", { id });
    },
  });

  return (
    <Page>
      <Hint>{`A new product in Products, from ${line.lineName}. Untick anything it shouldn't keep.`}</Hint>
      <Field
        label="Name"
        value={name}
        onChangeText={setTyped}
        hint={isTaken ? `There's already a product called ${line.name}. Give this one a different name.` : undefined}
      />
      {facts.length ? (
        <Section title="What it keeps">
          <Rows>
            {facts.map((fact) => (
              <Choice
                key={fact.key}
                title={fact.label}
                subtitle={fact.value}
                on={isKept(fact)}
                onPress={() => flip(fact.key)}
              />
            ))}
          </Rows>
        </Section>
      ) : (
        <Section title="What it keeps" plain>
          <Hint>Only its name: this line has no size, material, parts or steps yet.</Hint>
        </Section>
      )}
      <Section title="Lines that will be this product">
        <Rows>
          {lines.map(({ id, title, subtitle }) => (
            <Choice key={id} title={title} subtitle={subtitle} on={isKept({ key: id })} onPress={() => flip(id)} />
          ))}
        </Rows>
      </Section>
      {line.mayMake ? (
        <Button
          label="Make product"
          icon="cube-outline"
          busy={screen.busy}
          disabled={!name.trim() || isTaken}
          onPress={screen.save}
        />
      ) : (
        <Hint>Products are made by whoever runs jobs. Ask them to make this one.</Hint>
      )}
    </Page>
  );
}
