/*
 * Draws an image of a rich text and moves on to another address when one fails.
 * `usePictureAddress` picks the address, `Attempt` loads it and reports an error back through
 * `onError`, and the next address comes down as a new `uri`.
 */
import {
  type CustomBlockRenderer,
  IMGElementContainer,
  IMGElementContentError,
  IMGElementContentLoading,
  IMGElementContentSuccess,
  useIMGElementProps,
  useIMGElementState,
} from "@native-html/render";
import { useEffect, useEffectEvent } from "react";
import { usePictureAddress } from "@/components/hooks/usePictureAddress";

/** A picture in a member's text. */
export const TextPicture: CustomBlockRenderer = (props) => {
  const picture = useIMGElementProps(props);
  const { key, ...address } = usePictureAddress(picture.source.uri ?? "");
  // A new `key` mounts `Attempt` afresh, so that an address that has failed before is loaded
  // again.
  return <Attempt key={key} picture={picture} {...address} />;
};

interface AttemptProps {
  picture: ReturnType<typeof useIMGElementProps>;
  uri?: string;
  onError(): void;
}

function Attempt({ picture, uri, onError }: AttemptProps) {
  const state = useIMGElementState({ ...picture, source: { uri } });

  const hasFailed = state.type === "error";
  // `onError` is a new function on each render. As a dependency it would run the effect again
  // while the error stands, and could count an address as failed before it was tried.
  const goOn = useEffectEvent(onError);
  useEffect(() => {
    if (hasFailed) goOn();
  }, [hasFailed]);

  return (
    <IMGElementContainer {...picture.containerProps} style={state.containerStyle}>
      {state.type === "success" && <IMGElementContentSuccess {...state} />}
      {state.type === "loading" && <IMGElementContentLoading {...state} />}
      {state.type === "error" && <IMGElementContentError {...state} />}
    </IMGElementContainer>
  );
}
