import { useRole } from "@/app-frame/roles";
import { Button } from "@/screen-kit/button";
import { Empty } from "@/screen-kit/screen-states";
import { canPickFiles } from "@/screen-kit/uploads/pick-files";
import { noArtworkWords } from "./artwork-words";

interface NoArtworkProps {
  notNeeded?: boolean;
  label: string;
  /** Left out for those who may not add any. */
  onAdd?: () => void;
  busy: boolean;
}

/** Stands where a line has no files. */
export function NoArtwork({ notNeeded, label, onAdd, busy }: NoArtworkProps) {
  const { addFiles, addPrintFiles } = useRole();
  return (
    <Empty
      icon="image-outline"
      title={notNeeded ? "No artwork needed" : "No artwork yet"}
      body={noArtworkWords({ addFiles, addPrintFiles, notNeeded, picksFiles: canPickFiles })}
      action={onAdd && <Button label={label} busy={busy} onPress={onAdd} />}
    />
  );
}
