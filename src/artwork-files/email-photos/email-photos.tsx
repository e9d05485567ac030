import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { didItEverLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { type FileRole, ROLE_WORDS } from "@/records/file-roles";
import type { StoredFile } from "@/records/files";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { photoSrc } from "@/screen-kit/files/photo-src";
import { PictureRows } from "@/screen-kit/files/picture-rows";
import { Hint } from "@/screen-kit/hint";
import { Section } from "@/screen-kit/section";
import { TapArea } from "@/screen-kit/tap-area";
import { TextAction } from "@/screen-kit/text-action";
import { radius, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";

interface EmailPhotosProps {
  jobId: string;
}

const ROLES: FileRole[] = ["site_photo", "completed_photo"];

/** Photos in the job's e-mails, to put on the job; nothing when there are none. */
export function EmailPhotos({ jobId }: EmailPhotosProps) {
  const photos = useRpc("artworkFiles:emailPhotos", { jobId }).data?.photos ?? [];
  return photos.length ? <Offered jobId={jobId} photos={photos} /> : null;
}

function Offered({ jobId, photos }: EmailPhotosProps & { photos: StoredFile[] }) {
  const { input } = useTheme();
  const { run: add, busy } = useAddToJob(jobId);
  return (
    <Section
      plain
      title="From this job's emails"
      action={
        photos.length > 1 && (
          <TextAction label={`Add all ${photos.length}`} icon="add" busy={busy} onPress={() => add(photos)} />
        )
      }
    >
      <Hint>Tap any that belong in the job's photos.</Hint>
      <View style={busy && styles.busy}>
        <PictureRows
          pictures={photos}
          inARow={4}
          render={(photo) => (
            <TapArea
              accessibilityLabel={`Add ${photo.name || "this photo"} to the job's photos`}
              disabled={busy}
              hitSlop={0}
              onPress={() => add([photo])}
            >
              <AuthImage uri={photoSrc(photo)} style={[styles.picture, { backgroundColor: input }]} />
            </TapArea>
          )}
        />
      </View>
    </Section>
  );
}

/** Asks what the photos are and puts them on the job, one after another. Those after a failure stay offered. */
function useAddToJob(jobId: string) {
  const choose = useChooser();
  return useAction(async (photos: StoredFile[]) => {
    const title = photos.length === 1 ? "Add this photo as" : `Add ${photos.length} photos as`;
    const picked = await choose({ title, options: ROLES.map((key) => ({ key, label: ROLE_WORDS[key] ?? key })) });
    const role = ROLES.find((key) => key === picked);
    if (!role) return;
    for (const { _id: fileId } of photos) await linkOnce({ role, entityId: jobId, fileId });
  });
}

/** Whichever try has put it on the job, or whose. */
const linkOnce = (link: { role: FileRole; entityId: string; fileId: string }) =>
  save("artworkFiles:link", link).catch(
    didItEverLand("artworkFiles:forEntity", { entityId: link.entityId }, ({ files }) =>
      files.some(({ _id }) => _id === link.fileId),
    ),
  );

const styles = StyleSheet.create({
  busy: { opacity: 0.5 },
  picture: { width: "100%", aspectRatio: 1, borderRadius: radius.md },
});
