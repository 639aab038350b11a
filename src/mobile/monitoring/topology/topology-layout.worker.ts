/*
 * Lays out each topology it receives and posts the result back.
 */
import { layOutTopology } from './topology-layout';

addEventListener('message', ({ data }: MessageEvent<Parameters<typeof layOutTopology>>) =>
  postMessage(layOutTopology(...data)),
);
