import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { openScreen } from "@/app-frame/opening/open-screen";
import { usePages } from "@/app-frame/reading/use-pages";
import { PICTURE_GROUPS, type PictureGroup, type PictureSearch } from "@/records/picture-search";
import { Segments } from "@/screen-kit/choosing/segments";
import { SearchField } from "@/screen-kit/lists/search-field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Loaded } from "@/screen-kit/loaded";
import { Empty, Loading } from "@/screen-kit/screen-states";
import { font, space, useTheme } from "@/screen-kit/theme";
import { sum } from "@/words/sum";
import { PhotoViewer } from "../photo-viewer/photo-viewer";
import { PictureGrid } from "./picture-grid";

const PAGE = 60;

const GROUP_WORDS: Record<PictureGroup, string> = {
  site_photo: "Site photos",
  completed_photo: "Finished installs",
  artwork: "Artwork",
  product: "Products",
};

/** All the pictures of the business, to find by words. */
export function Gallery() {
  const { bg, muted } = useTheme();
  const [typed, setTyped] = useState("");
  const [group, setGroup] = useState<PictureGroup | "all">("all");
  const query = useTypingPause(typed, 300).trim();
  const asked = { ...(query && { query }), ...(group !== "all" && { group }) };
  const { read, more, loadMore } = usePages("artworkFiles:searchImages", asked, {
    page: PAGE,
    most: Number.POSITIVE_INFINITY,
    hasMore: (found) => found.more === true,
  });
  // The pictures of the search before stay on screen until those of the new one are there.
  const search = `${group} ${query}`;
  const [answered, setAnswered] = useState<string>();
  if (answered !== search && read.data && !read.isPlaceholderData) setAnswered(search);
  const isAnswered = answered === search;
  const [open, setOpen] = useState<{ search: string; index: number }>();
  const photos = read.data?.photos ?? [];
  const close = () => setOpen(undefined);
  return (
    <View style={[styles.screen, { backgroundColor: bg }]}>
      <SearchField
        value={typed}
        onChangeText={setTyped}
        placeholder="Search pictures: a job, a customer, “neon wall”"
        found={query ? (isAnswered ? read.data?.total : null) : undefined}
      />
      <Segments options={groupOptions(read.data?.counts)} value={group} onChange={setGroup} />
      {!!query && (
        <Text style={[font.footnote, styles.total, { color: muted }]}>
          {isAnswered && read.data ? totalWords(read.data) : " "}
        </Text>
      )}
      <Loaded read={read}>
        {() => (
          <PictureGrid
            // Another search begins at the top.
            key={answered}
            photos={photos}
            onOpen={(index) => setOpen({ search, index })}
            more={more}
            failed={read.isError}
            loadMore={loadMore}
            refetch={read.refetch}
            empty={isAnswered ? <NoPictures isSearch={!!query} /> : <Loading />}
          />
        )}
      </Loaded>
      <PhotoViewer
        photos={photos}
        index={open?.search === search ? open.index : undefined}
        onClose={close}
        onOpenJob={(id) => {
          close();
          openJob(id);
        }}
        onOpenProduct={(id) => {
          close();
          openScreen("/products/[id]", { id });
        }}
      />
    </View>
  );
}

const groupOptions = (counts: PictureSearch["counts"] = {}) => [
  { key: "all" as const, label: "All", count: sum(PICTURE_GROUPS.map((key) => counts[key] ?? 0)) },
  ...PICTURE_GROUPS.map((key) => ({ key, label: GROUP_WORDS[key], count: counts[key] })),
];

function totalWords({ photos, total = photos.length }: PictureSearch): string {
  if (!total) return "Nothing matches";
  return total === 1 ? "1 picture matches" : `${total} pictures match`;
}

const NoPictures = ({ isSearch }: { isSearch: boolean }) =>
  isSearch ? (
    <Empty icon="images-outline" title="No pictures match that" body="Try a job number, a customer, or fewer words." />
  ) : (
    <Empty
      icon="images-outline"
      title="No pictures yet"
      body="Add photos on a job: site photos before, and photos of the finished install."
    />
  );

const styles = StyleSheet.create({
  screen: { flex: 1, gap: space.md, paddingTop: space.md },
  total: { paddingHorizontal: space.lg },
});
