export { shell } from '../web/shell'
