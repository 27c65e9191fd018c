/** Newer methods of JavaScript, for the web views of older phones. Newer phones don't load this file. */
import 'core-js/es/array'
import 'core-js/es/object'
import 'core-js/es/promise'
import 'core-js/es/string'
