import { Alert } from 'react-native';

/** The phone's own message box, with one button to close it. */
export const showAlert = (title: string, message: string): void => Alert.alert(title, message);
