import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { hideKeyboardOnDrag } from "@/platform/keyboard-on-drag";
import { useTextSize } from "@/platform/use-text-size";
import type { Product } from "@/records/products";
import { List } from "@/screen-kit/lists/list";
import { search } from "@/screen-kit/lists/list-search";
import { SearchField } from "@/screen-kit/lists/search-field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Loaded } from "@/screen-kit/loaded";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Row } from "@/screen-kit/row";
import { Empty, Loading } from "@/screen-kit/screen-states";
import { space } from "@/screen-kit/theme";
import { ProductThumb } from "./product-thumb";
import { aboutProduct, priceOf } from "./product-words";
import { useProductPages } from "./use-product-pages";

interface PickProductProps {
  typed: string;
  onType: (text: string) => void;
  onPick: (product: Product) => void;
  /** The product that is in force now: marked, and first while nothing is typed. */
  nowId?: string;
  /** What a kit of so many is called: "3 items". */
  kitWords: (items: number) => string;
  /** Where products come from, for a business without any. */
  emptyBody: string;
  /** Stands above the search box; with larger text only until something is typed there. */
  children?: ReactNode;
}

/** The business's products, to pick one of them. */
export function PickProduct({ typed, onType, onPick, nowId, kitWords, emptyBody, children }: PickProductProps) {
  const seesPrices = useRpc("pricing:mayISee").data === true;
  const words = typed.trim();
  // Above the keyboard there is room for it or for what is found.
  const isLarger = useTextSize() > 1;
  const asked = useTypingPause(words);
  // Until the rows for the new words are there, those on screen are searched here.
  const { list, rows, answered, loadMore } = useProductPages(asked);
  const refresh = useRefresh(list);

  const isLooking = answered !== words && !list.error;
  const found = isLooking ? search(rows, words, ({ name, description }) => [name, description]) : rows;
  const isNow = ({ _id }: Product) => _id === nowId;
  const shown = words ? found : [...found.filter(isNow), ...found.filter((product) => !isNow(product))];
  return (
    <View style={styles.screen}>
      {!(words && isLarger) && children}
      <SearchField
        value={typed}
        onChangeText={onType}
        placeholder="Search products"
        found={words ? (isLooking ? null : found.length) : undefined}
      />
      <Loaded read={list}>
        {() => (
          <List
            // Another search begins at its top.
            key={answered}
            data={shown}
            keyExtractor={({ _id }) => _id}
            reuseRows
            renderItem={({ item }) => (
              <Row
                title={isNow(item) ? `${item.name ?? ""} (now)` : item.name}
                subtitle={aboutProduct(item, kitWords)}
                subtitleEnd={seesPrices ? priceOf(item) : undefined}
                left={<ProductThumb product={item} />}
                onPress={() => onPick(item)}
              />
            )}
            {...hideKeyboardOnDrag}
            onEndReached={loadMore}
            onEndReachedThreshold={1}
            {...refresh}
            empty={isLooking ? <Loading /> : <NoProducts isSearch={!!words} body={emptyBody} />}
          />
        )}
      </Loaded>
    </View>
  );
}

const NoProducts = ({ isSearch, body }: { isSearch: boolean; body: string }) => (
  <Empty
    icon="cube-outline"
    title={isSearch ? "No products match that" : "No products yet"}
    body={isSearch ? "Try another word, or part of the name." : body}
  />
);

const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: space.md, gap: space.md },
});
