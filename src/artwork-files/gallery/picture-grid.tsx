import type { ReactElement } from "react";
import { StyleSheet, useWindowDimensions } from "react-native";
import { hideKeyboardOnDrag } from "@/platform/keyboard-on-drag";
import type { StoredFile } from "@/records/files";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { photoSrc } from "@/screen-kit/files/photo-src";
import { List } from "@/screen-kit/lists/list";
import { ListEnd } from "@/screen-kit/lists/list-end";
import { type Refetch, useRefresh } from "@/screen-kit/page/use-refresh";
import { TapArea } from "@/screen-kit/tap-area";
import { radius, space, useTheme } from "@/screen-kit/theme";

interface PictureGridProps {
  photos: StoredFile[];
  onOpen: (index: number) => void;
  empty: ReactElement;
  refetch: Refetch;
  /** There are more than these; `failed` says that they couldn't be read. */
  more: boolean;
  failed: boolean;
  loadMore: () => void;
}

const COLUMNS = 3;
const GAP = 3;

/** Square pictures in rows of three, as many as there are. */
export function PictureGrid({ photos, onOpen, empty, refetch, more, failed, loadMore }: PictureGridProps) {
  const { input } = useTheme();
  const { width } = useWindowDimensions();
  const side = (width - (COLUMNS + 1) * GAP) / COLUMNS;
  const refresh = useRefresh({ refetch });

  return (
    <List
      reuseRows
      numColumns={COLUMNS}
      data={photos}
      keyExtractor={({ _id }) => _id}
      renderItem={({ item, index }) => (
        <TapArea
          accessibilityLabel={item.name || "Picture"}
          hitSlop={0}
          onPress={() => onOpen(index)}
          style={styles.cell}
        >
          <AuthImage
            uri={photoSrc(item)}
            contentFit="cover"
            style={[styles.picture, { width: side, height: side, backgroundColor: input }]}
          />
        </TapArea>
      )}
      ItemSeparatorComponent={undefined}
      contentContainerStyle={styles.grid}
      {...hideKeyboardOnDrag}
      empty={empty}
      onEndReached={loadMore}
      onEndReachedThreshold={1.5}
      {...refresh}
      ListFooterComponent={<ListEnd more={more} failed={failed} loadMore={loadMore} />}
    />
  );
}

const styles = StyleSheet.create({
  grid: { padding: GAP / 2, paddingBottom: space.xl },
  cell: { padding: GAP / 2 },
  picture: { borderRadius: radius.sm },
});
