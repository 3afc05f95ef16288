/** Stands in for `react-native` in the whole app: the package for browsers, with what it leaves out of a phone's touch. */
export * from 'react-native/dist/index.js';
export { Pressable } from './Pressable';
export { Text, TextInput } from './scaledText';
export { StyleSheet } from './styleSheet';
export { TouchableOpacity } from './TouchableOpacity';
export { TouchableWithoutFeedback } from './TouchableWithoutFeedback';
