import { Stack } from "expo-router/stack";
import { type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import type { Product } from "@/records/products";
import { PickPlanned } from "./pick-planned";

interface LinesOrProductsProps {
  title: string;
  /** The title while a product is being picked; nothing while the lines show. */
  picking?: string;
  products: Product[];
  onPick: (product: Product) => void;
  onBack: () => void;
  /** The page with the lines. */
  children: ReactNode;
}

/** Lines, and in their place the products while one is picked. The page with the lines stays where it was scrolled to. */
export function LinesOrProducts({ title, picking, products, onPick, onBack, children }: LinesOrProductsProps) {
  const [typed, setTyped] = useState("");
  const pick = (product: Product) => {
    setTyped("");
    onPick(product);
  };
  return (
    <>
      <Stack.Screen options={{ title: picking ?? title }} />
      <View style={picking === undefined ? styles.page : styles.behind}>{children}</View>
      {picking !== undefined && (
        <PickPlanned products={products} typed={typed} onType={setTyped} onPick={pick} onBack={onBack} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  behind: { display: "none" },
});
