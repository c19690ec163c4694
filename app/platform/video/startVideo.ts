import type { VideoPlayer } from "expo-video";
import type { VideoViewHandle } from "./VideoView";

/** Plays from where the player stands. A file that cannot be played shows in the player's status. */
export function startVideo(player: Pick<VideoPlayer, "play">, _view: VideoViewHandle | null): void {
  player.play();
}
