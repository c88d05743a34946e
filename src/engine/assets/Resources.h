#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

class Asset;
class AssetSource;
class FilesAhead;

// The assets that come with the program, in a folder. They are addressed by their path without extension, such as
// "ui/button", and kinds are told apart by the extension as in a bundle.
class Resources {
public:
    static void Initialize(const std::string& folder); // empty for none
    static void Terminate();

    // Shared for as long as somebody holds it. Null when there is none.
    static std::shared_ptr<Asset> Load(std::string_view path);
    // Begins to decode it, if that takes long; else null.
    static std::shared_ptr<FilesAhead> ReadAhead(const std::string& path);

    // Where the files of a bundle find assets that the bundle doesn't have; null before Initialize.
    static AssetSource* GetSource();

private:
    struct State;
    static std::unique_ptr<State> _state;
};

} // namespace engine
