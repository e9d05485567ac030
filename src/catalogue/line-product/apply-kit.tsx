import { Stack } from "expo-router/stack";
import type { Product } from "@/records/products";
import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import { Page } from "@/screen-kit/page/page";

/** A kit is several lines, so it can't be put on one. */
export function ApplyKit({ kit, onPickAnother }: { kit: Product; onPickAnother: () => void }) {
  const { name, items = [] } = kit;
  const names = items.map((item) => item.name).join(", ");
  return (
    <Page>
      <Stack.Screen options={{ title: name }} />
      <Callout icon="laptop-outline" title={`${name} is a kit of ${items.length}`}>
        {`Each of its items (${names}) is a line of its own, so it's put on from the website, where you say which of the job's lines is which item.`}
      </Callout>
      <Button label="Pick another product" kind="secondary" onPress={onPickAnother} />
    </Page>
  );
}
