import { logLine } from './journal';

let audio: AudioContext | undefined;

/** Plays the sound of the scan gun. Browsers stay silent until someone has tapped the page, so the log shows it too. */
export function beep(sound: 'success' | 'error') {
  logLine('sound', sound === 'success' ? '♪ 扫码成功' : '♪ 扫码失败');
  if (typeof AudioContext === 'undefined') return;
  audio ??= new AudioContext();
  const tone = audio.createOscillator();
  const volume = audio.createGain();
  tone.frequency.value = sound === 'success' ? 1200 : 240;
  volume.gain.value = 0.1;
  tone.connect(volume).connect(audio.destination);
  tone.start();
  tone.stop(audio.currentTime + (sound === 'success' ? 0.08 : 0.35));
}
