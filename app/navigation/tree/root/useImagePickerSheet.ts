import { useEffect } from "react";
import { AppSession } from "@/core/AppSession";
import { showActionSheet } from "@/core/actionSheet";
import { useAppSelector } from "@/store/hooks";

/** Opens the action sheet once for each choice that `openImagePicker` puts into the store. */
export function useImagePickerSheet() {
  const choice = useAppSelector((state) => state.imagePickerReducer.imagePicker);

  useEffect(() => {
    const session = AppSession.getInstance();
    if (!session.openImagePicker) return;
    session.setOpenImagePicker(false);

    const { title, options, optionHandler } = choice;
    showActionSheet({
      title,
      // The last option is the cancel button, which the sheet draws itself.
      options: options.slice(0, -1).map((text, index) => ({ text, onPress: () => optionHandler?.(index) })),
      onCancel: () => optionHandler?.(options.length - 1),
    });
  }, [choice]);
}
