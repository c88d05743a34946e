#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class AssetCatalog;
class FilesAhead;
class Template;

// An open ZIP file of assets in standard formats; its extension says what a file becomes. The scenes in it can be
// loaded by name as long as it is open. What was loaded from it stays for as long as somebody holds it.
class AssetBundle final : public Asset {
public:
    // Null when it isn't a sound bundle. Unless there are no bytes at all, this is reported on the error stream.
    static std::shared_ptr<AssetBundle> Open(const std::string& path);
    static std::shared_ptr<AssetBundle> Open(std::vector<std::uint8_t> bytes, const std::string& name = "a bundle");

    // Whether the bytes are a ZIP file of which a part can't be read. Takes as long as unpacking all of it.
    static bool IsDamaged(const std::vector<std::uint8_t>& bytes);

    ~AssetBundle() override;

    // Whole paths in the order of the file, without the scenes.
    const std::vector<std::string>& GetAssetNames() const { return _assetNames; }
    // By its whole path, its path without extension or its short name. Null when there is none or when it is broken.
    std::shared_ptr<Asset> Load(std::string_view assetName);
    std::shared_ptr<FilesAhead> ReadAhead(); // all that takes long in it; null without any to decode
    void Close();

private:
    friend class BundleOpening;
    struct Archive;

    explicit AssetBundle(std::vector<std::uint8_t> bytes); // throws AssetError
    bool OpenNextScene();                                  // false when there is none left

    std::unique_ptr<AssetCatalog> _catalog; // null once closed
    std::vector<std::string> _assetNames, _sceneNames;
    std::vector<std::shared_ptr<const Template>> _scenes; // those opened so far; null for a broken one
};

// Opens a bundle in small pieces, to keep the frames short:
//
//     if (opening.Advance()) // once a frame
//         bundle = opening.GetBundle();
class BundleOpening {
public:
    explicit BundleOpening(std::string path) : _name(std::move(path)), _isFile(true) {}
    BundleOpening(std::vector<std::uint8_t> bytes, std::string name)
        : _name(std::move(name)), _bytes(std::move(bytes)) {}

    bool Advance();                                                           // true once it is done
    const std::shared_ptr<AssetBundle>& GetBundle() const { return _bundle; } // null when it isn't a sound bundle

private:
    std::string _name; // the path of a file
    bool _isFile = false;
    std::vector<std::uint8_t> _bytes;
    std::shared_ptr<AssetBundle> _bundle;
    std::shared_ptr<FilesAhead> _filesAhead; // what the scenes are made of
    bool _done = false;
};

} // namespace engine
