Pod::Spec.new do |s|
  s.name             = 'FirebaseToken'
  s.version          = '1.0.0'
  s.summary          = 'Exchanges the push token of Apple for that of Firebase'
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

  # Expo copies the file that GOOGLE_SERVICES_PLIST names to this place.
  if Dir.glob("#{Pod::Config.instance.installation_root}/*/GoogleService-Info.plist").any?
    # The last major version that comes as a pod.
    s.dependency 'FirebaseMessaging', '~> 12.0'
    # Swift needs the module maps of these. Expo turns them on for what is named here, but not for the
    # pods that they depend on.
    s.dependency 'FirebaseCore'
    s.dependency 'GoogleUtilities/Environment'
  end
end
