/** What the language has learnt since the web views of older phones; newer ones never load it. */
import 'core-js/es/array'
import 'core-js/es/object'
import 'core-js/es/promise'
import 'core-js/es/string'
