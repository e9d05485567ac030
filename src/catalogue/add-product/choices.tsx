/*
 * Lists a product's options with the value chosen for each, and lets another be picked. A pick
 * goes through `withChoice`, which also fills the parts anew, so sizes and quantities typed on
 * them are replaced. The last row previews the name that the choices give, whatever was typed as a
 * name.
 */
import { nameOnJob, resolve } from "@/records/product-choices";
import type { ProductOption } from "@/records/products";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useChooseValue } from "../product-choice/use-choose-value";
import { withChoice } from "./product-form";
import type { FormPart } from "./use-product-form";

/** The size, the sides and whatever else is chosen of a product. */
export function Choices({ product, form, change }: FormPart) {
  const chooseValue = useChooseValue();
  const { options = [] } = product;
  const { label } = resolve(product, form.choice);
  if (!options.length) return null;

  const pick = async (option: ProductOption) => {
    const value = await chooseValue(option, form.choice[option.key]);
    // Null means that nothing was picked. The change is applied to the form as it is by then, not
    // as it was when the chooser opened.
    if (value !== null) change((now) => withChoice(now, product, option.key, value));
  };
  return (
    <Section title="Which one">
      <Rows>
        {options.map((option) => (
          <Row
            key={option.key}
            title={option.values?.find(({ key }) => key === form.choice[option.key])?.label || "Choose"}
            subtitle={option.name}
            onPress={() => pick(option)}
          />
        ))}
        {!!label && <Row title={`Adds as ${nameOnJob(product.name, label)}`} whole />}
      </Rows>
    </Section>
  );
}
