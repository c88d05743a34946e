#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class AssetCatalog;
class FilePrefetcher;
class Template;

// An open ZIP file of assets in standard formats. The file extension determines the type of an asset. Scenes can be
// loaded by name while the bundle is open. Loaded assets remain valid after the bundle is closed.
class AssetBundle final : public Asset {
public:
    // Returns null for an invalid bundle, and reports this on the error stream, unless the file is missing or empty.
    static std::shared_ptr<AssetBundle> Open(const std::string& path);
    static std::shared_ptr<AssetBundle> Open(std::vector<std::uint8_t> bytes, const std::string& name = "a bundle");

    // Whether this is a ZIP file with unreadable content. Takes as long as decompressing all of it.
    static bool IsDamaged(const std::vector<std::uint8_t>& bytes);

    ~AssetBundle() override;

    // Full paths in the order of the file, without scenes.
    const std::vector<std::string>& GetAssetNames() const { return _assetNames; }
    // `assetName`: full path, path without extension, or short name. Returns null if the asset doesn't exist or is
    // invalid.
    std::shared_ptr<Asset> Load(std::string_view assetName);
    // Decodes one asset in the background, or all of them if the name is empty. Returns null if there is nothing to
    // decode.
    std::shared_ptr<FilePrefetcher> ReadAhead(const std::string& assetName = {});
    void Close();

private:
    friend class BundleOpening;
    struct Archive;

    explicit AssetBundle(std::vector<std::uint8_t> bytes); // throws AssetError
    bool OpenNextScene();                                  // false if there are no more scenes

    std::unique_ptr<AssetCatalog> _catalog; // null after Close()
    std::vector<std::string> _assetNames, _sceneNames;
    std::vector<std::shared_ptr<const Template>> _scenes; // opened so far; null for invalid ones
};

// Opens a bundle in small steps, to avoid long frames:
//
//     if (opening.Advance()) // once per frame
//         bundle = opening.GetBundle();
class BundleOpening {
public:
    explicit BundleOpening(std::string path) : _name(std::move(path)), _isFile(true) {}
    BundleOpening(std::vector<std::uint8_t> bytes, std::string name)
        : _name(std::move(name)), _bytes(std::move(bytes)) {}

    bool Advance();                                                           // true when finished
    const std::shared_ptr<AssetBundle>& GetBundle() const { return _bundle; } // null for an invalid bundle

private:
    std::string _name; // path of the file, or name of the data in `_bytes`
    bool _isFile = false;
    std::vector<std::uint8_t> _bytes;
    std::shared_ptr<AssetBundle> _bundle;
    std::shared_ptr<FilePrefetcher> _filesAhead; // decodes assets that the scenes use
    bool _done = false;
};

} // namespace engine
