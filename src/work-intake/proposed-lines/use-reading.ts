import { useEffect, useEffectEvent, useState } from "react";
import { forgetPicture } from "@/platform/kept-picture";
import { packPhoto } from "@/platform/photo-packer";
import type { PhotoSource } from "@/platform/photo-picker";
import type { PickedFile } from "@/platform/picked-file";
import type { JobProposal } from "@/records/job-proposals";
import { sayError } from "@/screen-kit/dialogs";
import { pickFrom } from "@/screen-kit/uploads/pick-files";
import { useAction } from "@/screen-kit/use-action";
import { readPhotosIntoJob } from "../reading/read-into-job";

/** How far the server has come with the photos. */
export interface Reading {
  step: string;
  /** The job with the lines that it has found so far. */
  partial?: JobProposal;
}

const SENDING: Reading = { step: "Sending" };
const MOST_PHOTOS = 6;

interface ReadInto {
  setProposal: (job: JobProposal) => void;
  /** Of the job; what is read names it when nobody has by then. */
  name: string;
  setName: (name: string) => void;
}

export type PhotoReading = ReturnType<typeof useReading>;

/** Has the user pick photos, and the server read them into a job. */
export function useReading({ setProposal, name, setName }: ReadInto) {
  const [photos, setPhotos] = useState<PickedFile[]>([]);
  const [reading, setReading] = useState(SENDING);
  /** A photo from the camera stands nowhere else, so what couldn't be read stays at hand. */
  const [unread, setUnread] = useState<PickedFile[]>([]);
  const handOver = useEffectEvent((read: JobProposal) => {
    setProposal(read);
    if (read.name && !name.trim()) setName(read.name);
  });

  useEffect(() => {
    if (!photos.length) return;
    let hasLeft = false;
    const look = (step: string, partial?: JobProposal) =>
      setReading((before) => ({ step, partial: partial?.lines?.length ? partial : before.partial }));
    readPhotosIntoJob(photos, look)
      .then((read) => {
        forget(photos);
        handOver(read);
      })
      .catch((error) => {
        if (hasLeft) return;
        setUnread(photos);
        sayError(error);
      })
      .finally(() => setPhotos([]));
    return () => {
      hasLeft = true;
    };
  }, [photos]);

  function read(picked: PickedFile[]) {
    if (!picked.length) return;
    setReading(SENDING);
    setUnread([]);
    setPhotos(picked);
  }
  const { run: readFrom } = useAction(async (source: PhotoSource) => {
    const picked = await pickFrom(source, { most: MOST_PHOTOS });
    const packed: PickedFile[] = [];
    for (const photo of picked) packed.push(photo.isWhole ? await packPhoto(photo) : photo);
    forget(picked.filter(({ isWhole }) => isWhole));
    read(packed);
  });
  return {
    reading: photos.length ? reading : undefined,
    readFrom,
    /** Nothing while no reading has failed. */
    readAgain: unread.length ? () => read(unread) : undefined,
  };
}

/** The phone has copied them for the app alone. */
const forget = (photos: PickedFile[]) => {
  for (const { uri } of photos) forgetPicture(uri);
};
