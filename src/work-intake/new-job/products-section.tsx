import { useRpc } from "@/app-frame/reading/use-rpc";
import type { Product } from "@/records/products";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { useRowsLeave } from "@/screen-kit/page/page-top";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { counted } from "@/words/counted";
import type { Picked } from "./new-job-params";

interface ProductsSectionProps {
  products: Picked[];
  onChange: (products: Picked[]) => void;
}

/** The products that go on the new job at once. */
export function ProductsSection({ products, onChange }: ProductsSectionProps) {
  const { data, refetch } = useRpc("products:list", { limit: 200 });
  const choose = useChooser();
  useRowsLeave(products.length);
  const { run: pickProduct } = useAction(async () => {
    if (!data) {
      // They may have failed to load.
      refetch();
      throw new Error("Still loading the products. Try again in a moment.");
    }
    const others = data.rows.filter(({ _id }) => products.every((one) => one._id !== _id));
    if (!others.length) throw new Error("There are no more products to add. Make them under Products.");
    const picked = await choose({
      title: "Which product?",
      options: others.map((product) => ({ key: product._id, label: product.name, subtitle: sizeWords(product) })),
    });
    const product = others.find(({ _id }) => _id === picked);
    if (product) onChange([...products, { _id: product._id, name: product.name }]);
  });
  return (
    <Section title="Products (optional)">
      <Rows>
        {products.map(({ _id, name }) => (
          <Row
            key={_id}
            left={<RowIcon icon="pricetag-outline" />}
            title={name}
            subtitle="Tap to take it off"
            whole
            chevron={false}
            onPress={() => onChange(products.filter((one) => one._id !== _id))}
          />
        ))}
        <Row
          left={<RowIcon icon="add" />}
          title={products.length ? "Add another product" : "Start with a product"}
          subtitle="Each one goes on the job with its parts"
          whole
          onPress={pickProduct}
        />
      </Rows>
    </Section>
  );
}

const sizeWords = ({ items = [], parts = [] }: Product): string | undefined =>
  items.length ? counted(items.length, "item") : parts.length ? counted(parts.length, "part") : undefined;
