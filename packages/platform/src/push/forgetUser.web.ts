export { forgetUser } from './index.web';
