import type { AudioSource } from 'expo-audio';

const sounds = {
  alarm: require('./sounds/alarm.mp3'),
  beepShort: require('./sounds/beep_short.mp3'),
  bellTwinkle: require('./sounds/bell_twinkle.mp3'),
  bongAscend: require('./sounds/bong_ascend.mp3'),
  bongGame: require('./sounds/bong_game.mp3'),
  bongHigh: require('./sounds/bong_high.mp3'),
  computer: require('./sounds/computer.mp3'),
  ding: require('./sounds/ding.mp3'),
  emergencyBeeper: require('./sounds/emergency_beeper.mp3'),
  emergencyPagerShort: require('./sounds/emergency_pager_short.mp3'),
  emergencySiren: require('./sounds/emergency_siren.mp3'),
  exclamation: require('./sounds/exclamation.mp3'),
  glockNote: require('./sounds/glock_note.mp3'),
  magic: require('./sounds/magic.mp3'),
  plink: require('./sounds/plink.mp3'),
  pop: require('./sounds/pop.mp3'),
  sonar: require('./sounds/sonar.mp3'),
  space: require('./sounds/space.mp3'),
};

/** The notification sounds, in the order in which they are offered. */
export const Sounds: Record<keyof typeof sounds, AudioSource> = sounds;
