export { onBackPress, watchBack } from './browserBack'
