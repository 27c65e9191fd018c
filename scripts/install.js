// Installs what the project's commands need, and only what is missing: the packages, and for tests a browser.
import { execSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'
import { findBrowser } from './browser.js'

const run = command => execSync(command, { stdio: 'inherit' })
const read = file => (existsSync(file) ? readFileSync(file, 'utf8') : '')
const packages = lock => Object.entries(JSON.parse(read(lock) || '{}').packages ?? {})

const installed = new Map(packages('node_modules/.package-lock.json'))
const isThere = ([path, { version, optional, devOptional }]) => !path || optional || devOptional || installed.get(path)?.version === version
if (!packages('package-lock.json').every(isThere)) run('npm ci')

if (process.argv.includes('--browser') && !findBrowser()) {
  const isDebian = /^ID=debian$/m.test(read('/etc/os-release')) && process.getuid() === 0
  try {
    if (isDebian) run('apt-get update -qq && apt-get install -y -qq chromium-headless-shell fonts-noto-cjk')
  } catch {
    // The packages aren't available. The next line tries the browser of the test runner.
  }
  if (!findBrowser()) run('npx playwright install chromium')
}
