// Installs what the project's commands need, and only what is missing: the packages, and for tests a browser.
import { execSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { findBrowser } from './browser.js'

const run = command => execSync(command, { stdio: 'inherit' })
const changed = path => (existsSync(path) ? statSync(path).mtimeMs : 0)

if (changed('node_modules/.package-lock.json') < changed('package-lock.json')) run('npm ci')

if (process.argv.includes('--browser') && !findBrowser()) {
  const isDebian = existsSync('/usr/bin/apt-get') && process.getuid?.() === 0
  try {
    if (isDebian) run('apt-get update -qq && apt-get install -y -qq chromium fonts-noto-cjk')
  } catch {
    // No packages to be had; the test runner's own browser is next.
  }
  if (!findBrowser()) run('npx playwright install chromium')
}
