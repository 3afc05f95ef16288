export { signInToNetDisks } from './netDisk';
