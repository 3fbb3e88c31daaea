Pod::Spec.new do |s|
  s.name           = 'AlipayHk'
  s.version        = '1.0.0'
  s.summary        = 'Hands orders to AlipayHK'
  s.license        = 'UNLICENSED'
  s.author         = 'Vako'
  s.homepage       = 'https://localhost'
  s.platforms      = {:ios => '16.4'}
  s.swift_version  = '5.9'
  s.source         = {git: ''}
  s.static_framework = true
  s.source_files   = '*.swift'

  s.dependency 'ExpoModulesCore'
  # Older versions can't be imported from Swift.
  s.dependency 'AlipaySDK-iOS', '15.8.30'
end
