const blobs = new Map<string, Blob>();

/** Gives a file that the user picked in the browser an address, as files on the phone have one. */
export function keepBlob(blob: Blob): string {
  const uri = URL.createObjectURL(blob);
  blobs.set(uri, blob);
  return uri;
}

export const isAtHand = (uri: string): boolean => blobs.has(uri);

export function blobAt(uri: string): Blob {
  const blob = blobs.get(uri);
  if (!blob) throw new Error("That file isn't at hand any more.");
  return blob;
}
