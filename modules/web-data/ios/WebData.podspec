Pod::Spec.new do |s|
  s.name             = 'WebData'
  s.version          = '1.0.0'
  s.summary          = 'Empties what web pages have stored'
  s.author           = 'Quarel'
  s.homepage         = 'https://docs.expo.dev/modules/'
  s.license          = 'UNLICENSED'
  s.platforms        = { :ios => '16.4' }
  s.swift_version    = '5.9'
  s.source           = { :git => '' }
  s.source_files     = '*.swift'
  s.static_framework = true
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }

  s.dependency 'ExpoModulesCore'
end
