import loadingGIF from "@/assets/gifs/loadingGIF.gif";
import loginLogoGIF from "@/assets/gifs/loginLogoGIF.gif";
import AlQuran from "@/assets/images/AlQuran.png";
import bot_img from "@/assets/images/bot_img.png";
import brandLogo from "@/assets/images/brandLogo.png";
import btn_dropdown from "@/assets/images/btn_dropdown.png";
import btnReset from "@/assets/images/btnReset.png";
import bubbleMessage_blue from "@/assets/images/bubbleMessage_blue.png";
import bubbleMessage_white from "@/assets/images/bubbleMessage_white.png";
import Community_Cover_Image from "@/assets/images/Community_Cover_Image.png";
import demo_gt_adv from "@/assets/images/demo_gt_adv.png";
import demo_gt_adv2 from "@/assets/images/demo_gt_adv2.png";
import doc from "@/assets/images/doc.png";
import excel from "@/assets/images/excel.png";
import featureBusinessCard from "@/assets/images/featureBusinessCard.png";
import featureMarketplace from "@/assets/images/featureMarketplace.png";
import featureMyQR from "@/assets/images/featureMyQR.png";
import featurePrambApp from "@/assets/images/featurePrambApp.png";
import featureScanQR from "@/assets/images/featureScanQR.png";
import featureSirenta from "@/assets/images/featureSirenta.png";
import googleLogin_icon from "@/assets/images/googleLogin_icon.png";
import ic_category_all from "@/assets/images/ic_category_all.png";
import ic_category_baby from "@/assets/images/ic_category_baby.png";
import ic_category_book from "@/assets/images/ic_category_book.png";
import ic_category_car from "@/assets/images/ic_category_car.png";
import ic_category_computer from "@/assets/images/ic_category_computer.png";
import ic_category_food from "@/assets/images/ic_category_food.png";
import ic_category_furniture from "@/assets/images/ic_category_furniture.png";
import ic_category_game from "@/assets/images/ic_category_game.png";
import ic_category_household from "@/assets/images/ic_category_household.png";
import ic_category_men from "@/assets/images/ic_category_men.png";
import ic_category_mobile from "@/assets/images/ic_category_mobile.png";
import ic_category_property from "@/assets/images/ic_category_property.png";
import ic_category_sport from "@/assets/images/ic_category_sport.png";
import ic_category_toys from "@/assets/images/ic_category_toys.png";
import ic_category_women from "@/assets/images/ic_category_women.png";
import ic_web_url from "@/assets/images/ic_web_url.png";
import icon_action_create_community from "@/assets/images/icon_action_create_community.png";
import icon_action_events from "@/assets/images/icon_action_events.png";
import icon_action_invite from "@/assets/images/icon_action_invite.png";
import icon_action_list from "@/assets/images/icon_action_list.png";
import icon_action_my_post from "@/assets/images/icon_action_my_post.png";
import icon_action_reject_post from "@/assets/images/icon_action_reject_post.png";
import icon_action_saved_post from "@/assets/images/icon_action_saved_post.png";
import icon_action_subgroup from "@/assets/images/icon_action_subgroup.png";
import icon_action_write_post from "@/assets/images/icon_action_write_post.png";
import icon_add_a_photo from "@/assets/images/icon_add_a_photo.png";
import icon_article_post from "@/assets/images/icon_article_post.png";
import icon_article_post_icon from "@/assets/images/icon_article_post_icon.png";
import icon_bubbleChat from "@/assets/images/icon_bubbleChat.png";
import icon_chatbot from "@/assets/images/icon_chatbot.png";
import icon_fab_plinkit from "@/assets/images/icon_fab_plinkit.png";
import icon_header_add_normal from "@/assets/images/icon_header_add_normal.png";
import icon_header_bookmark_active from "@/assets/images/icon_header_bookmark_active.png";
import icon_header_bookmark_normal from "@/assets/images/icon_header_bookmark_normal.png";
import icon_header_more_normal from "@/assets/images/icon_header_more_normal.png";
import icon_header_write_active from "@/assets/images/icon_header_write_active.png";
import icon_move from "@/assets/images/icon_move.png";
import icon_pin_select from "@/assets/images/icon_pin_select.png";
import icon_pin_unselect from "@/assets/images/icon_pin_unselect.png";
import icon_preferences from "@/assets/images/icon_preferences.png";
import icon_profile_coupon from "@/assets/images/icon_profile_coupon.png";
import icon_profile_ewallet from "@/assets/images/icon_profile_ewallet.png";
import icon_profile_rewards from "@/assets/images/icon_profile_rewards.png";
import icon_referral_badge_bronze from "@/assets/images/icon_referral_badge_bronze.png";
import icon_referral_badge_diamond from "@/assets/images/icon_referral_badge_diamond.png";
import icon_referral_badge_gold from "@/assets/images/icon_referral_badge_gold.png";
import icon_referral_badge_platinum from "@/assets/images/icon_referral_badge_platinum.png";
import icon_referral_badge_silver from "@/assets/images/icon_referral_badge_silver.png";
import icon_short_post from "@/assets/images/icon_short_post.png";
import icon_short_post_icon from "@/assets/images/icon_short_post_icon.png";
import image_customise_interest from "@/assets/images/image_customise_interest.png";
import image_normal from "@/assets/images/image_normal.png";
import img_business_card_add_card from "@/assets/images/img_business_card_add_card.png";
import img_business_card_my_card from "@/assets/images/img_business_card_my_card.png";
import img_card_template1 from "@/assets/images/img_card_template1.png";
import img_card_template2 from "@/assets/images/img_card_template2.png";
import img_card_template3 from "@/assets/images/img_card_template3.png";
import img_card_template4 from "@/assets/images/img_card_template4.png";
import KBRU_CMS from "@/assets/images/KBRU_CMS.png";
import KBRU_KOVA from "@/assets/images/KBRU_KOVA.png";
import location_normal from "@/assets/images/location_normal.png";
import loginDefaultLogo from "@/assets/images/loginDefaultLogo.png";
import Masjid from "@/assets/images/Masjid.png";
import netflix from "@/assets/images/netflix.png";
import onboarding_intro1 from "@/assets/images/onboarding_intro1.png";
import onboarding_intro2 from "@/assets/images/onboarding_intro2.png";
import onboarding_intro3 from "@/assets/images/onboarding_intro3.png";
import onboarding_intro4 from "@/assets/images/onboarding_intro4.png";
import pdf from "@/assets/images/pdf.png";
import pinPost from "@/assets/images/pinPost.png";
import ppt from "@/assets/images/ppt.png";
import pre_login_sign_in from "@/assets/images/pre_login_sign_in.png";
import Solat_Qibla from "@/assets/images/Solat_Qibla.png";
import share from "@/assets/images/share.png";
import splash_power_black from "@/assets/images/splash_power_black.png";
import splash_power_white from "@/assets/images/splash_power_white.png";
import spotify from "@/assets/images/spotify.png";
import teams from "@/assets/images/teams.png";
import time_normal from "@/assets/images/time_normal.png";
import versionUpdate from "@/assets/images/versionUpdate.png";
import video_normal from "@/assets/images/video_normal.png";
import write_normal from "@/assets/images/write_normal.png";
import zoom from "@/assets/images/zoom.png";
import zr_discoveryModule_tutorial1 from "@/assets/images/zr_discoveryModule_tutorial1.png";
import zr_discoveryModule_tutorial2 from "@/assets/images/zr_discoveryModule_tutorial2.png";
import zr_tutorial_1 from "@/assets/images/zr_tutorial_1.png";
import zr_tutorial_2 from "@/assets/images/zr_tutorial_2.png";
import zr_tutorial_3 from "@/assets/images/zr_tutorial_3.png";

/** The pictures that ship with the app. `npm run pictures` draws them from `app/assets/artwork`. */
export const AppImages = {
  AlQuran: { img: AlQuran },
  bot_img: { img: bot_img },
  brandLogo: { img: brandLogo },
  btn_dropdown: { img: btn_dropdown },
  btnReset: { img: btnReset },
  bubbleMessage_blue: { img: bubbleMessage_blue },
  bubbleMessage_white: { img: bubbleMessage_white },
  Community_Cover_Image: { img: Community_Cover_Image },
  demo_gt_adv: { img: demo_gt_adv },
  demo_gt_adv2: { img: demo_gt_adv2 },
  doc: { img: doc },
  excel: { img: excel },
  featureBusinessCard: { img: featureBusinessCard },
  featureMarketplace: { img: featureMarketplace },
  featureMyQR: { img: featureMyQR },
  featurePrambApp: { img: featurePrambApp },
  featureScanQR: { img: featureScanQR },
  featureSirenta: { img: featureSirenta },
  googleLogin_icon: { img: googleLogin_icon },
  ic_category_all: { img: ic_category_all },
  ic_category_baby: { img: ic_category_baby },
  ic_category_book: { img: ic_category_book },
  ic_category_car: { img: ic_category_car },
  ic_category_computer: { img: ic_category_computer },
  ic_category_food: { img: ic_category_food },
  ic_category_furniture: { img: ic_category_furniture },
  ic_category_game: { img: ic_category_game },
  ic_category_household: { img: ic_category_household },
  ic_category_men: { img: ic_category_men },
  ic_category_mobile: { img: ic_category_mobile },
  ic_category_property: { img: ic_category_property },
  ic_category_sport: { img: ic_category_sport },
  ic_category_toys: { img: ic_category_toys },
  ic_category_women: { img: ic_category_women },
  ic_web_url: { img: ic_web_url },
  icon_action_create_community: { img: icon_action_create_community },
  icon_action_events: { img: icon_action_events },
  icon_action_invite: { img: icon_action_invite },
  icon_action_list: { img: icon_action_list },
  icon_action_my_post: { img: icon_action_my_post },
  icon_action_reject_post: { img: icon_action_reject_post },
  icon_action_saved_post: { img: icon_action_saved_post },
  icon_action_subgroup: { img: icon_action_subgroup },
  icon_action_write_post: { img: icon_action_write_post },
  icon_add_a_photo: { img: icon_add_a_photo },
  icon_article_post: { img: icon_article_post },
  icon_article_post_icon: { img: icon_article_post_icon },
  icon_bubbleChat: { img: icon_bubbleChat },
  icon_chatbot: { img: icon_chatbot },
  icon_fab_plinkit: { img: icon_fab_plinkit },
  icon_header_add_normal: { img: icon_header_add_normal },
  icon_header_bookmark_active: { img: icon_header_bookmark_active },
  icon_header_bookmark_normal: { img: icon_header_bookmark_normal },
  icon_header_more_normal: { img: icon_header_more_normal },
  icon_header_write_active: { img: icon_header_write_active },
  icon_move: { img: icon_move },
  icon_pin_select: { img: icon_pin_select },
  icon_pin_unselect: { img: icon_pin_unselect },
  icon_preferences: { img: icon_preferences },
  icon_profile_coupon: { img: icon_profile_coupon },
  icon_profile_ewallet: { img: icon_profile_ewallet },
  icon_profile_rewards: { img: icon_profile_rewards },
  icon_referral_badge_bronze: { img: icon_referral_badge_bronze },
  icon_referral_badge_diamond: { img: icon_referral_badge_diamond },
  icon_referral_badge_gold: { img: icon_referral_badge_gold },
  icon_referral_badge_platinum: { img: icon_referral_badge_platinum },
  icon_referral_badge_silver: { img: icon_referral_badge_silver },
  icon_short_post: { img: icon_short_post },
  icon_short_post_icon: { img: icon_short_post_icon },
  image_customise_interest: { img: image_customise_interest },
  image_normal: { img: image_normal },
  img_business_card_add_card: { img: img_business_card_add_card },
  img_business_card_my_card: { img: img_business_card_my_card },
  img_card_template1: { img: img_card_template1 },
  img_card_template2: { img: img_card_template2 },
  img_card_template3: { img: img_card_template3 },
  img_card_template4: { img: img_card_template4 },
  KBRU_CMS: { img: KBRU_CMS },
  KBRU_KOVA: { img: KBRU_KOVA },
  location_normal: { img: location_normal },
  loginDefaultLogo: { img: loginDefaultLogo },
  Masjid: { img: Masjid },
  netflix: { img: netflix },
  onboarding_intro1: { img: onboarding_intro1 },
  onboarding_intro2: { img: onboarding_intro2 },
  onboarding_intro3: { img: onboarding_intro3 },
  onboarding_intro4: { img: onboarding_intro4 },
  pdf: { img: pdf },
  pinPost: { img: pinPost },
  ppt: { img: ppt },
  pre_login_sign_in: { img: pre_login_sign_in },
  share: { img: share },
  Solat_Qibla: { img: Solat_Qibla },
  splash_power_black: { img: splash_power_black },
  splash_power_white: { img: splash_power_white },
  spotify: { img: spotify },
  teams: { img: teams },
  time_normal: { img: time_normal },
  versionUpdate: { img: versionUpdate },
  video_normal: { img: video_normal },
  write_normal: { img: write_normal },
  zoom: { img: zoom },
  zr_discoveryModule_tutorial1: { img: zr_discoveryModule_tutorial1 },
  zr_discoveryModule_tutorial2: { img: zr_discoveryModule_tutorial2 },
  zr_tutorial_1: { img: zr_tutorial_1 },
  zr_tutorial_2: { img: zr_tutorial_2 },
  zr_tutorial_3: { img: zr_tutorial_3 },
  subnav_icon: { img: brandLogo },
  subnav_community_icon: { img: brandLogo },
  zarnel_icon: { img: brandLogo },
  loadingGIF: { gif: loadingGIF },
  loginLogoGIF: { gif: loginLogoGIF },
} as const;
