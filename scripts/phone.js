// Builds the pages for a phone, and makes or updates the projects for Android Studio and Xcode: Capacitor's template, with our own files of
// phone/ copied over it.
import { execSync } from 'node:child_process'
import { copyFileSync, existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { build, loadEnv } from 'vite'

const read = file => readFileSync(file, 'utf8')
function write(file, text) {
  mkdirSync(dirname(file), { recursive: true })
  writeFileSync(file, text)
}
const filesOf = folder =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter(entry => entry.isFile())
    .map(entry => join(entry.parentPath, entry.name))

const { version, dependencies } = JSON.parse(read('package.json'))
const settings = loadEnv('phone', '.', ['VITE_', 'APPLE_', 'GOOGLE_SERVICES'])
const [major, minor, patch] = version.split('.').map(Number)
const values = {
  ...settings,
  versionCode: (major * 100 + minor) * 100 + patch,
  versionName: settings.VITE_CHANNEL ? `${version}-${settings.VITE_CHANNEL}` : version,
}

/** Replaces `{{NAME}}` by the setting. If the setting is empty, the whole line is left out. */
const fill = text =>
  text.replace(/^.*\{\{(\w+)\}\}.*\n/gm, (line, name) => (values[name] ? line.replace(`{{${name}}}`, () => values[name]) : ''))

/** Capacitor's command line needs a newer Node.js than the project. */
const run = commands =>
  execSync(
    `npx --yes --prefer-offline --loglevel=error -p node@24 -p @capacitor/cli@${dependencies['@capacitor/core']} -p sharp-cli@6 -c "${commands.join(' && ')}"`,
    { stdio: 'inherit' },
  )

/** Changes a file of the template. Fails if a newer template doesn't have the text that is changed. */
function change(file, ...changes) {
  let text = read(file)
  for (const [what, to] of changes) {
    if (!text.match(what)) throw new Error(`${file} has no ${what}`)
    text = text.replace(what, to)
  }
  write(file, text)
}

await build({ mode: 'phone' })

// During development, pages and answers may come from this computer.
const server = process.env.PHONE_SERVER ? new URL(process.env.PHONE_SERVER).origin : ''
write('dist-phone/unsupported.html', read('phone/unsupported.html').replace('href="/"', `href="${server}/"`))

const config = JSON.parse(read('phone/capacitor.config.json'))
// A project has these plugins only if there is an account for them.
const accounts = {
  android: { '@capacitor/push-notifications': settings.GOOGLE_SERVICES },
  ios: {
    '@capacitor/push-notifications': settings.APPLE_TEAM,
    '@capacitor-community/apple-sign-in': settings.APPLE_TEAM,
    '@capgo/capacitor-wechat': settings.VITE_WECHAT_APP_ID && settings.VITE_WECHAT_LINK_DOMAIN,
  },
}
for (const [platform, needed] of Object.entries(accounts)) {
  const includePlugins = Object.keys(dependencies).filter(name => (name in needed ? needed[name] : name.includes('capacitor')))
  config[platform] = { ...config[platform], includePlugins }
}
if (server) Object.assign(config.server, { url: server, cleartext: true })
write('capacitor.config.json', JSON.stringify(config, null, 2))

const missing = ['android', 'ios'].filter(platform => !existsSync(platform))
if (missing.length) run(missing.map(platform => `cap add ${platform}`))

const resources = 'android/app/src/main/res'
const assets = 'ios/App/App/Assets.xcassets'

// Removes the template's own pictures
for (const folder of readdirSync(resources)) if (/^(drawable|mipmap)/.test(folder)) rmSync(join(resources, folder), { recursive: true })
rmSync(`${assets}/Splash.imageset`, { recursive: true })

for (const file of [...filesOf('phone/android'), ...filesOf('phone/ios')]) write(file.slice('phone/'.length), fill(read(file)))

// Capacitor's template uses Google's plugin if this file exists.
const googleServices = 'android/app/google-services.json'
if (settings.GOOGLE_SERVICES) copyFileSync(settings.GOOGLE_SERVICES, googleServices)
else rmSync(googleServices, { force: true })

change('android/app/build.gradle', [/(apply from: 'phone.gradle'\n)?$/, "apply from: 'phone.gradle'\n"])
change('ios/App/App/Base.lproj/LaunchScreen.storyboard', [/contentMode="\w+"/, 'contentMode="center"'])

if (server) {
  change('ios/App/App/Info.plist', [
    /<dict>\n/,
    '$&\t<key>NSAppTransportSecurity</key>\n\t<dict>\n\t\t<key>NSAllowsLocalNetworking</key>\n\t\t<true/>\n\t</dict>\n',
  ])
}
// WeChat's plugin always signs in as on an iPhone without WeChat. This corrects it.
change('node_modules/@capgo/capacitor-wechat/ios/Sources/CapacitorWechatPlugin/CapacitorWechat+Operations.swift', [
  /WXApi\.(sendAuthReq\(req, viewController: presenter, delegate: self\)|send\(req\))/,
  'WXApi.send(req)',
])

const setting = (name, value) => [new RegExp(`\\b${name} = .*;`, 'g'), `${name} = ${value};`]
const project = 'ios/App/App.xcodeproj/project.pbxproj'
change(
  project,
  setting('IPHONEOS_DEPLOYMENT_TARGET', '15.0'),
  setting('TARGETED_DEVICE_FAMILY', '1'),
  setting('MARKETING_VERSION', version),
  setting('CURRENT_PROJECT_VERSION', values.versionCode),
  // Without this flag, WeChat's library lacks methods that it calls.
  [/(\t+)(PRODUCT_NAME = .*;\n)(.*OTHER_LDFLAGS = .*\n)?/g, '$1$2$1OTHER_LDFLAGS = "$(inherited) -ObjC";\n'],
  // The project names each resource in four lists. In each of them, this one is added behind `config.xml`.
  [
    /(.*\bconfig\.xml\b.*\n)(.*PrivacyInfo.*\n)?/g,
    (_, line) => line + line.replaceAll('config.xml', 'PrivacyInfo.xcprivacy').replaceAll('2FAD976', '2FAD977'),
  ],
)
if (settings.APPLE_TEAM) {
  change(project, [
    /(\t+)(INFOPLIST_FILE = .*;\n)(.*(ENTITLEMENTS|TEAM) = .*\n)*/g,
    (_, indent, line) =>
      `${indent}${line}${indent}CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n${indent}DEVELOPMENT_TEAM = ${settings.APPLE_TEAM};\n`,
  ])
}

/** Both logos are 64 wide. */
function draw(picture, width, file, ...more) {
  mkdirSync(dirname(file), { recursive: true })
  return [`sharp --density ${(width / 64) * 72} -i ${picture} -o ${file} resize ${width}`, ...more].join(' -- ')
}
run([
  'cap sync',
  draw('phone/icon.svg', 1024, `${assets}/AppIcon.appiconset/AppIcon-512@2x.png`, 'removeAlpha'),
  draw('phone/icon.svg', 320, `${resources}/drawable-xxxhdpi/icon.png`),
  draw('public/logo.svg', 192, `${resources}/mipmap-xxxhdpi/ic_launcher.png`),
  // The system shows the middle two thirds, as a circle.
  draw('public/logo.svg', 384, `${resources}/drawable-xxxhdpi/splash.png`, 'extend 341 341 341 341 --background transparent'),
  draw('public/logo.svg', 288, `${assets}/Splash.imageset/logo.png`),
])
