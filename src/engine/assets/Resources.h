#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

class Asset;
class AssetSource;
class FilePrefetcher;

// Built-in assets from a folder that is installed with the program. They are identified by their path without
// extension, such as "ui/button". The extension determines their type, as in a bundle.
class Resources {
public:
    static void Initialize(const std::string& folder); // empty: no resources
    static void Terminate();

    // Shared as long as the asset is in use. Returns null if it doesn't exist.
    static std::shared_ptr<Asset> Load(std::string_view path);
    // Starts decoding the asset in the background. Returns null if there is nothing to decode.
    static std::shared_ptr<FilePrefetcher> ReadAhead(const std::string& path);

    // Provides assets that files in a bundle refer to but the bundle doesn't contain. Null before Initialize.
    static AssetSource* GetSource();

private:
    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace engine
