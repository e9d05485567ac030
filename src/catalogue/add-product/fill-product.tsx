/*
 * Ties the whole form together: `useProductForm` holds what is typed and picked, `useWhatItMakes`
 * derives names, prices and steps from it, and the sections below show and change it. They change
 * it through `change`, with a function from the present form to the next. Saving turns the form
 * into the arguments for the server and hands them to `add`, together with the lines that should
 * come of it.
 */
import { Stack } from "expo-router/stack";
import { StyleSheet, View } from "react-native";
import { isKit, type Product } from "@/records/products";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Hint } from "@/screen-kit/hint";
import { Page } from "@/screen-kit/page/page";
import { mayLeave, useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { SideBySide } from "@/screen-kit/side-by-side";
import { TextAction } from "@/screen-kit/text-action";
import { space } from "@/screen-kit/theme";
import { joined } from "@/words/joined";
import { Choices } from "./choices";
import { HowMade } from "./how-made";
import { KitItems } from "./kit-items";
import { PartRows } from "./part-rows";
import { PriceAt } from "./price-at";
import { leavesNothing, linesOf, productToAdd } from "./product-form";
import type { useAddProduct } from "./use-add-product";
import { useProductForm } from "./use-product-form";
import { useWhatItMakes } from "./use-what-it-makes";

interface FillProductProps {
  product: Product;
  jobId: string;
  add: ReturnType<typeof useAddProduct>;
  onBack: () => void;
}

/** How a product goes on a job: its name there, how many, its choices, its price and what of it is left off. */
export function FillProduct({ product, jobId, add, onBack }: FillProductProps) {
  const { form, change, changed } = useProductForm(product);
  // `name` is for the field, `ownName` for what is sent. They can differ: while the price of a new
  // choice is on its way, the field keeps the last name, which must not be saved. What remains in
  // `known` goes into `productToAdd` as it is.
  const { name, ownName, pricePlaceholder, seesPrices, parties, made, ...known } = useWhatItMakes(product, jobId, form);
  // An untouched form closes at once; otherwise the user has to agree first.
  const pickAnother = async () => {
    if (!changed || (await mayLeave())) onBack();
  };
  const screen = useFormScreen({
    changed,
    // The arguments are made before `add` is called, so a field such as “1,5” stops the save with
    // nothing sent. `linesOf` gets the same `ownName` and, where that is blank, builds the name
    // from the choices.
    save: () => {
      const wanted = productToAdd(form, product, { ...known, jobId, name: ownName, seesPrices });
      return add({ wanted, lines: linesOf(form, product, ownName) });
    },
  });
  // A kit has neither a price field nor part rows, as its items are lines of their own.
  // `productToAdd` likewise sends no total for one.
  const kit = isKit(product);
  // Disables the button and brings up the hint below it, so a product with all its parts or items
  // left off can't be sent.
  const isNothing = leavesNothing(form, product);
  // The props that the sections share, spread into them below.
  const part = { product, form, change };
  return (
    <>
      <Stack.Screen options={{ title: joined(["Add", product.name], " ") }} />
      <Page>
        <TextAction label="Other products" icon="chevron-back" onPress={pickAnother} />
        <View style={styles.fields}>
          <Field
            label={kit ? "Group name on the job" : "Line name on the job"}
            value={name}
            onChangeText={(typed) => change((now) => ({ ...now, name: typed }))}
          />
          <SideBySide>
            <Field
              label={kit ? "How many sets" : "How many"}
              value={form.quantity}
              onChangeText={(quantity) => change((now) => ({ ...now, quantity }))}
              keyboardType="number-pad"
            />
            {!kit && seesPrices && (
              <Field
                label="Line price (ex GST)"
                value={form.price}
                placeholder={pricePlaceholder}
                onChangeText={(price) => change((now) => ({ ...now, price }))}
                keyboardType="decimal-pad"
              />
            )}
          </SideBySide>
          {!kit && seesPrices && <Hint>Leave the price empty to use the product’s.</Hint>}
        </View>
        <Choices {...part} />
        {made && <HowMade {...part} {...made} />}
        {seesPrices && !!product.priceVariants?.length && <PriceAt {...part} parties={parties} />}
        {kit && <KitItems {...part} seesPrices={seesPrices} />}
        {!kit && form.parts.length > 0 && <PartRows {...part} />}
        <View style={styles.add}>
          <Button
            label="Add to job"
            icon="add-circle-outline"
            busy={screen.busy}
            disabled={isNothing}
            onPress={screen.save}
          />
          {isNothing && <Hint>{`Tick at least one ${kit ? "item" : "part"} to add.`}</Hint>}
        </View>
      </Page>
    </>
  );
}

const styles = StyleSheet.create({
  fields: { gap: space.lg },
  add: { gap: space.sm },
});
