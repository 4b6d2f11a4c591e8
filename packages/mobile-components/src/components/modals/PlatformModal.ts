/** A window of its own above all others, for what must cover the whole screen. */
export { Modal as PlatformModal } from 'react-native';
