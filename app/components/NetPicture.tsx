import { Image, type ImageProps } from "expo-image";
import type { ReactNode } from "react";
import { usePictureAddress } from "./hooks/usePictureAddress";

export interface NetPictureProps extends Omit<ImageProps, "source"> {
  /** An address, or a picture of `AppImages`. */
  source?: string | number | null;
  /** Stands in its place after a failure, which otherwise leaves it blank. */
  otherwise?: ReactNode;
}

// The views' copies go by the address. One of a file on the disk would outlast the file's change, such as a chat
// member's new picture.
const fileCachePolicy = (wished: ImageProps["cachePolicy"]) =>
  wished?.startsWith("memory") ? "memory" : "none";

/** Whatever may come from the net is drawn with this: after an outage it tries again. */
export function NetPicture({ source, otherwise, onError, cachePolicy, ...image }: NetPictureProps) {
  const address = usePictureAddress(source);
  const isFile = typeof source === "string" && source.startsWith("file:");
  if (address.hasFailed && otherwise) return otherwise;
  return (
    <Image
      {...image}
      alt={image.alt ?? ""}
      key={address.key}
      source={address.uri}
      cachePolicy={isFile ? fileCachePolicy(cachePolicy) : cachePolicy}
      onError={(event) => {
        address.onError();
        onError?.(event);
      }}
    />
  );
}
