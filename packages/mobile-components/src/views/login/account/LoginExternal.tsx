import { View } from 'react-native';

/** A blank page, for editions that put a login of their own in its place. */
export const LoginExternal = () => <View />;
