import { Image, type ImageProps } from "expo-image";
import type { ReactNode } from "react";
import { usePictureAddress } from "./hooks/usePictureAddress";

export interface NetPictureProps extends Omit<ImageProps, "source"> {
  /** An address, or a picture of `AppImages`. */
  source?: string | number | null;
  /** Stands in its place after a failure, which otherwise leaves it blank. */
  otherwise?: ReactNode;
}

/** Whatever may come from the net is drawn with this: after an outage it tries again. */
export function NetPicture({ source, otherwise, onError, ...image }: NetPictureProps) {
  const address = usePictureAddress(source);
  if (address.hasFailed && otherwise) return otherwise;
  return (
    <Image
      {...image}
      alt={image.alt ?? ""}
      key={address.key}
      source={address.uri}
      onError={(event) => {
        address.onError();
        onError?.(event);
      }}
    />
  );
}
