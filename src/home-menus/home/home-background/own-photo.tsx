import { keepPicture } from "@/platform/kept-picture";
import { Button } from "@/screen-kit/button";
import { SegmentedControl } from "@/screen-kit/choosing/segmented-control";
import { Hint } from "@/screen-kit/hint";
import { Section } from "@/screen-kit/section";
import { pickFrom } from "@/screen-kit/uploads/pick-files";
import { useAction } from "@/screen-kit/use-action";
import { setWallpaper } from "../home-store";
import { FIRST_DIM, PHOTO_DIMS, type Wallpaper } from "../wallpapers";
import { photoName } from "./photo-name";

const PHOTO_WORDS = {
  section: "Your own photo",
  note: "The workshop, the van, the team, a job you're proud of.",
  choose: "Choose a photo",
  change: "Choose a different photo",
  dimNote: "Darker makes the names on Home easier to read.",
  sharp: "Sharp",
  soft: "Soft",
  softNote: "Soft blurs it a little, so the apps stand out from a busy photo.",
};

type Photo = Extract<Wallpaper, { kind: "photo" }>;

/** A photo of the user's own behind Home, and how far it stands back. */
export function OwnPhoto({ photo }: { photo?: Photo }) {
  const { run: choose, busy } = useAction(async () => {
    const [picked] = await pickFrom("library", { most: 1, quality: 0.85 });
    if (!picked) return;
    const uri = await keepPicture(picked.uri, photoName(picked.uri, Date.now()));
    setWallpaper({ kind: "photo", dim: FIRST_DIM, ...photo, uri });
  });
  return (
    <Section title={PHOTO_WORDS.section} note={PHOTO_WORDS.note} plain>
      <Button
        label={photo ? PHOTO_WORDS.change : PHOTO_WORDS.choose}
        icon="image-outline"
        kind={photo ? "soft" : "primary"}
        busy={busy}
        onPress={choose}
      />
      {photo && (
        <>
          <Hint>{PHOTO_WORDS.dimNote}</Hint>
          <SegmentedControl
            options={PHOTO_DIMS.map(({ dim, name }) => ({ key: String(dim), label: name }))}
            value={String(photo.dim)}
            onChange={(dim) => setWallpaper({ ...photo, dim: Number(dim) })}
          />
          <Hint>{PHOTO_WORDS.softNote}</Hint>
          <SegmentedControl
            options={[
              { key: "sharp", label: PHOTO_WORDS.sharp },
              { key: "soft", label: PHOTO_WORDS.soft },
            ]}
            value={photo.soft ? "soft" : "sharp"}
            onChange={(key) => {
              const { kind, uri, dim } = photo;
              setWallpaper({ kind, uri, dim, ...(key === "soft" && { soft: true }) });
            }}
          />
        </>
      )}
    </Section>
  );
}
