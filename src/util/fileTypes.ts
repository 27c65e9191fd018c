/** The name and the icon of each kind of document. */
export const fileTypes = [
  { extension: '.doc', label: 'word文件', mark: 'W', colour: '#3b7ff0' },
  { extension: '.xls', label: 'excel文件', mark: 'X', colour: '#23a566' },
  { extension: '.ppt', label: 'ppt文件', mark: 'P', colour: '#f2713a' },
  { extension: '.pdf', label: 'pdf文件', mark: 'PDF', colour: '#ea4d44' },
  { extension: '.zip', label: 'zip压缩包', mark: 'ZIP', colour: '#f0a51f' },
  { extension: '.rar', label: 'rar压缩包', mark: 'RAR', colour: '#8b68d8' },
]
