Pod::Spec.new do |s|
  s.name = 'WebData'
  s.version = '1.0.0'
  s.summary = 'Deletes what web pages have stored in the app'
  s.author = 'Meridane'
  s.homepage = 'https://meridane.example'
  s.license = 'UNLICENSED'
  s.platforms = { :ios => '16.4' }
  s.source = { git: '' }
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.source_files = '**/*.swift'
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }
end
