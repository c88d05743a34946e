# The libraries behind the engine layer. The packages that bring them are listed in packages.txt.
find_package(PkgConfig REQUIRED)
find_package(Threads REQUIRED)
find_package(glm REQUIRED)

pkg_check_modules(SDL REQUIRED IMPORTED_TARGET sdl2 x11)
pkg_check_modules(GL REQUIRED IMPORTED_TARGET epoxy egl)
pkg_check_modules(TEXT REQUIRED IMPORTED_TARGET freetype2 harfbuzz fribidi)
pkg_check_modules(PNG REQUIRED IMPORTED_TARGET libpng)
pkg_check_modules(JPEG REQUIRED IMPORTED_TARGET libturbojpeg)
pkg_check_modules(SOUND REQUIRED IMPORTED_TARGET sndfile)
pkg_check_modules(ZIP REQUIRED IMPORTED_TARGET libzip)
pkg_check_modules(ZLIB REQUIRED IMPORTED_TARGET zlib)
pkg_check_modules(CRYPTO REQUIRED IMPORTED_TARGET libcrypto)
pkg_check_modules(TINYGLTF REQUIRED IMPORTED_TARGET tinygltf)
pkg_check_modules(SECCOMP REQUIRED IMPORTED_TARGET libseccomp) # for the sandbox of web pages
pkg_check_modules(BULLET REQUIRED IMPORTED_TARGET bullet)
find_package(meshoptimizer REQUIRED)
pkg_check_modules(VORBIS REQUIRED IMPORTED_TARGET vorbisenc vorbis ogg) # for the sample world
pkg_check_modules(LOUDNESS REQUIRED IMPORTED_TARGET libebur128)          # for the sample world, and its tests
pkg_check_modules(CURL REQUIRED IMPORTED_TARGET libcurl)
pkg_check_modules(PEER REQUIRED IMPORTED_TARGET libenet libsodium)
pkg_check_modules(MOVIE REQUIRED IMPORTED_TARGET libavformat libavcodec libavutil libswscale libswresample)
# Lua built as C++: its errors and waits unwind the native functions that they leave.
pkg_check_modules(LUA REQUIRED IMPORTED_TARGET lua5.2-c++)
pkg_search_module(WPE wpe-webkit-2.0 wpe-webkit-1.1) # the newer interface, or the older
if(WPE_FOUND)
  pkg_check_modules(WEB IMPORTED_TARGET ${WPE_MODULE_NAME} wpebackend-fdo-1.0 wayland-server)
endif()

add_library(engine_dependencies INTERFACE)
target_link_libraries(engine_dependencies INTERFACE
  PkgConfig::SDL PkgConfig::GL PkgConfig::TEXT PkgConfig::PNG PkgConfig::JPEG PkgConfig::SOUND PkgConfig::ZIP PkgConfig::ZLIB PkgConfig::CRYPTO
  PkgConfig::TINYGLTF PkgConfig::BULLET PkgConfig::CURL PkgConfig::PEER PkgConfig::MOVIE PkgConfig::SECCOMP meshoptimizer::meshoptimizer Threads::Threads)
