/*
 * Builds the slides of the introduction, in the order in which they are shown. Each joins a still
 * image and an animation name with its two texts. The screen takes its page count from the length
 * of this list, so adding or removing an entry needs no change there.
 */
import type { AnimatedPageName } from "@/auth/views/AnimatedPage";
import { translate } from "@/core/i18n/translate";
import { AppImages } from "@/core/look/AppImages";

export interface IntroductionItem {
  /**
   * The number by which React Native refers to a bundled image.
   */
  image: number;
  /**
   * Names the animation and also serves as the React key of the slide's bullet, so two slides must
   * not share one.
   */
  page: AnimatedPageName;
  /**
   * A line break in the text is shown as one, so titles are split by hand.
   */
  title: string;
  description: string;
}

/** The slides are in English in every language. */
export function prepareIntroductionItems(): IntroductionItem[] {
  // Looked up at each call, so the name follows the language of that moment. A screen that keeps
  // the result keeps that name too.
  const product = translate("zarnel");
  return [
    {
      image: AppImages.onboarding_intro1.img,
      page: "onboarding01",
      title: "Find the birds of your\nfeather, and flock together.",
      description:
        "Discover and follow communities from Universities and many others of your interest, hobby or religion.\n\nCan't find any? Create a new one!",
    },
    {
      image: AppImages.onboarding_intro2.img,
      page: "onboarding02",
      title: "Closer the knit,\ntighter the fit.",
      description:
        "Stay connected with your friends (and new ones) with Community Postings, Chat, Events, and Marketplace.",
    },
    {
      image: AppImages.onboarding_intro3.img,
      page: "onboarding03",
      title: `Do more, do it better\nwith ${product}.`,
      description:
        "Explore our Marketplace, plan or get invited to Events, and discover more services and mini app solutions all in a single platform.",
    },
    {
      image: AppImages.onboarding_intro4.img,
      page: "onboarding04",
      title: "Tune your interest\nand discover communities.",
      description: `What sparks your interest? Let ${product} find the communities you love!`,
    },
  ];
}
