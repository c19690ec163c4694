import { AppImages } from "@/core/look/AppImages";

/** The background pictures, by `templateId`. */
export const BG_TEMPLATE_LIST = [
  AppImages.img_card_template1.img,
  AppImages.img_card_template2.img,
  AppImages.img_card_template3.img,
  AppImages.img_card_template4.img,
];
