import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import type { Product } from "@/records/products";
import { Loaded } from "@/screen-kit/loaded";
import { HeaderButton } from "@/screen-kit/page/header-button";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Empty } from "@/screen-kit/screen-states";
import { space, useTheme } from "@/screen-kit/theme";
import { ShelfList } from "../folder-shelf/shelf-list";
import { ShelfSearch } from "../folder-shelf/shelf-search";
import { useFolderPicker } from "../folder-shelf/use-folder-picker";
import { useProductPages } from "../product-choice/use-product-pages";
import { addProduct } from "./change-product";
import { ProductRow } from "./product-row";
import { atTop, useProductShelf } from "./use-product-shelf";

const PAGE = 100;
const IN_NO_FOLDER = { folder: null };

/** What the business makes again and again. */
export function Products() {
  const { bg } = useTheme();
  const [words, setWords] = useState("");
  const pages = useProductPages(words, PAGE, words ? {} : IN_NO_FOLDER);
  const { list, rows, answered } = pages;
  return (
    <View style={[styles.screen, { backgroundColor: bg }]}>
      <Stack.Screen
        options={{
          headerRight: () => <HeaderButton icon="add-circle" label="New product" onPress={addProduct} />,
        }}
      />
      <ShelfSearch
        onSearch={setWords}
        placeholder="Search products"
        found={words ? (answered === words ? rows.length : null) : undefined}
      />
      <Loaded read={list}>{() => <ProductList words={answered} pages={pages} />}</Loaded>
    </View>
  );
}

interface ProductListProps {
  /** What was searched for; nothing shows the folders. */
  words: string;
  pages: ReturnType<typeof useProductPages>;
}

function ProductList({ words, pages: { list, rows, loadMore } }: ProductListProps) {
  const { runJobs } = useRole();
  const seesPrices = useRpc("pricing:mayISee").data === true;
  const pickFolder = useFolderPicker("products");
  const shelf = useProductShelf(!words);
  const refresh = useRefresh(list, [shelf]);
  const shared = {
    shelf: "products",
    onFold: shelf.setOpen,
    renderEntry: (product: Product) => (
      <ProductRow
        product={product}
        seesPrices={seesPrices}
        isSearch={!!words}
        onMove={runJobs ? () => pickFolder([product._id], product.folder) : undefined}
      />
    ),
    onEndReached: loadMore,
    onEndReachedThreshold: 1,
    ...refresh,
  } as const;
  if (words)
    return (
      <ShelfList
        {...shared}
        key={words}
        rows={rows.map(atTop)}
        empty={<Empty icon="cube-outline" title="No products match that" />}
      />
    );
  return (
    <Loaded read={shelf.folders}>
      {() => (
        <ShelfList
          {...shared}
          rows={shelf.rowsWith(rows)}
          empty={
            <Empty
              icon="cube-outline"
              title="No products yet"
              body="Products are the things you make again and again."
            />
          }
        />
      )}
    </Loaded>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, gap: space.md, paddingTop: space.md },
});
