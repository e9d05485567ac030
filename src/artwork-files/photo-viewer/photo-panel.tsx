import { StyleSheet, Text, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useRole } from "@/app-frame/roles";
import type { StoredFile } from "@/records/files";
import { confirm } from "@/screen-kit/dialogs";
import { removeFile } from "@/screen-kit/files/remove-file";
import { useIsClosed } from "@/screen-kit/saving/use-is-closed";
import { font, space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { DarkButton } from "../dark-button";
import { PhotoPlace } from "./photo-place";
import { canShowLine, isTakenSomewhere, photoWords } from "./photo-words";
import { usePhotoLine } from "./use-photo-line";

interface PhotoPanelProps {
  photo: StoredFile;
  onShare: () => unknown;
  onClose: () => void;
  jobId?: string;
  onOpenJob?: (id: string) => void;
  onOpenProduct?: (id: string) => void;
  removable?: boolean;
}

/** What a photo is, and what can be done with it. */
export function PhotoPanel({ photo, onShare, onClose, jobId, onOpenJob, onOpenProduct, removable }: PhotoPanelProps) {
  const { left, right, bottom } = useSafeAreaInsets();
  const { width, height } = useWindowDimensions();
  const { mayRemove } = useRole();
  const now = useNow();
  const share = useAction(onShare);
  const isClosed = useIsClosed();
  // Whoever has gone on to other photos by then stays there.
  const leave = () => isClosed() || onClose();
  const { job, product } = photo;
  const { kind, lines } = photoWords(
    photo,
    { ofJob: !!jobId, namesJob: !!onOpenJob, namesProduct: !!onOpenProduct },
    now,
  );
  const edges = { paddingLeft: left + space.lg, paddingRight: right + space.lg, paddingBottom: bottom + space.lg };
  // A phone on its side has no height to spare: the place stands beside the rest there, not in between.
  const beside = width > height && isTakenSomewhere(photo) ? width * 0.4 : 0;
  const besideTheRest = { width: beside, right: edges.paddingRight, bottom: edges.paddingBottom };
  return (
    <View style={[styles.panel, edges, !!beside && { paddingRight: edges.paddingRight + beside + space.lg }]}>
      {!!kind && <Text style={[font.footnote, styles.kind]}>{kind}</Text>}
      {lines.map((line, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a product's picture may be described by the product's name
        <Text key={index} numberOfLines={3} style={[font.callout, styles.line]}>
          {line}
        </Text>
      ))}
      {isTakenSomewhere(photo) && <PhotoPlace fileId={photo._id} style={!!beside && [styles.beside, besideTheRest]} />}
      <View style={styles.buttons}>
        {onOpenJob && job && (
          <DarkButton icon="folder-open-outline" label="Open job" onPress={() => onOpenJob(job._id)} />
        )}
        {onOpenProduct && product && !job && (
          <DarkButton icon="cube-outline" label="Open product" onPress={() => onOpenProduct(product._id)} />
        )}
        {jobId && canShowLine(photo) && <LineButton jobId={jobId} photo={photo} />}
        <DarkButton icon="share-outline" label="Share or save" busy={share.busy} onPress={share.run} />
        {removable && mayRemove(photo) && <RemovePhoto photo={photo} jobId={jobId} onRemoved={leave} />}
      </View>
    </View>
  );
}

function LineButton({ jobId, photo }: { jobId: string; photo: StoredFile }) {
  const { run, busy } = usePhotoLine(jobId, photo);
  const label = photo.lineItem ? "Change item" : "Which item?";
  return <DarkButton icon="pricetag-outline" label={label} busy={busy} onPress={run} />;
}

interface RemovePhotoProps {
  photo: StoredFile;
  jobId?: string;
  onRemoved: () => void;
}

function RemovePhoto({ photo, jobId, onRemoved }: RemovePhotoProps) {
  const { run, busy } = useAction(async () => {
    if (!(await confirm("Remove this photo?", "It comes off the job for everyone.", "Remove"))) return;
    await removeFile(photo._id, jobId);
    onRemoved();
  });
  return <DarkButton danger icon="trash-outline" label="Remove" busy={busy} onPress={run} />;
}

const styles = StyleSheet.create({
  panel: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    gap: space.xs,
    paddingTop: space.md,
    backgroundColor: "#000000A6",
    // A swipe that starts on the words turns the photo, too.
    pointerEvents: "box-none",
  },
  beside: { position: "absolute" },
  kind: { color: "#FFFFFFB3" },
  line: { color: "#FFFFFF" },
  buttons: { flexDirection: "row", flexWrap: "wrap", gap: space.sm, marginTop: space.sm, pointerEvents: "box-none" },
});
