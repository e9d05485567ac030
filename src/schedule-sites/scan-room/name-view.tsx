/*
 * Lets the user name one photo of a scan kept on the phone. The sheet starts from the photo's
 * present note, and saving writes the trimmed name back into the kept scan before closing.
 */
import { useState } from "react";
import { Button } from "@/screen-kit/button";
import { Field } from "@/screen-kit/field";
import { Sheet } from "@/screen-kit/sheet";
import { readKept, saveKept } from "../kept-scans/kept-scans";

interface NameViewProps {
  localId: string;
  photoId: string;
  onClose: () => void;
}

/** Asks what a saved view shows. */
export function NameView({ localId, photoId, onClose }: NameViewProps) {
  // Read one time, when the sheet opens, so `changed` keeps comparing with the name the user
  // started from.
  const [opened] = useState(() => readKept(localId)?.photos.find(({ id }) => id === photoId)?.note ?? "");
  const [name, setName] = useState(opened);
  const save = () => {
    nameView(localId, photoId, name.trim());
    onClose();
  };
  return (
    <Sheet
      title="Name this view"
      subtitle={`What it shows, like "From the stage" or "Main doors". It's the camera's name on the website.`}
      changed={name !== opened}
      onClose={onClose}
      footer={
        <>
          <Button label="Cancel" kind="secondary" onPress={onClose} />
          <Button label="Save" onPress={save} />
        </>
      }
    >
      <Field label="Name" value={name} onChangeText={setName} autoFocus returnKeyType="done" onSubmitEditing={save} />
    </Sheet>
  );
}

function nameView(localId: string, photoId: string, note: string): void {
  // More views may have been saved while this one was named.
  const kept = readKept(localId);
  // Once the scan is gone from the phone the name is dropped, as saving here would bring the scan
  // back.
  if (!kept) return;
  // A name of spaces arrives as "" and is stored as undefined, which takes the note away.
  const photos = kept.photos.map((photo) => (photo.id === photoId ? { ...photo, note: note || undefined } : photo));
  saveKept({ ...kept, photos });
}
