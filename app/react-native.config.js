/**
 * Firebase only gives iPhones their push token, and stops a build that lacks its files. On Android its service would
 * take the messages away from that of expo-notifications.
 */
const platforms = { android: null, ...(!process.env.FIREBASE_IOS_FILE && { ios: null }) };

module.exports = {
  dependencies: {
    '@react-native-firebase/app': { platforms },
    '@react-native-firebase/messaging': { platforms },
  },
};
