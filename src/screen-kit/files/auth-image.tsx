import { Image, type ImageProps } from "expo-image";
import { usePictureSource } from "./use-picture-source";

interface AuthImageProps extends Omit<ImageProps, "source"> {
  uri: string;
}

/** A picture that the server shows only to who is signed in; it takes all that an image view takes. */
export function AuthImage({ uri, ...image }: AuthImageProps) {
  const source = usePictureSource(uri);
  // Without a key of its own, a row that a long list uses again would show the last row's picture until the new one is there.
  return <Image source={source} recyclingKey={uri} cachePolicy="memory-disk" transition={150} {...image} />;
}
