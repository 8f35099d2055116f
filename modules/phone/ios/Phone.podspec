Pod::Spec.new do |s|
  s.name = 'Phone'
  s.version = '1.0.0'
  s.summary = "What the client needs of the phone and no published package does"
  s.license = 'UNLICENSED'
  s.author = 'Orvik'
  s.homepage = 'https://orvik.example'
  s.platforms = { :ios => '16.4' }
  s.swift_version = '5.9'
  s.source = { git: '' }
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.source_files = '**/*.swift'
end
