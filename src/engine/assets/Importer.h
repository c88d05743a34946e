#pragma once

#include "engine/graphics/Picture.h"

#include <atomic>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <set>
#include <span>
#include <stdexcept>
#include <stop_token>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Asset;
class AudioClip;
class GltfData;

// Thrown if a file is invalid or refers to a missing asset. The message is for the file's author.
class AssetError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Reports an invalid file on the error stream when the program continues without it.
void ReportAssetError(std::string_view text);
bool HasAssetErrors(); // whether any error has been reported since the start

// Resolves the names of assets that a file refers to.
class AssetSource {
public:
    // Returns null if the asset doesn't exist. Throws AssetError if it is invalid.
    virtual std::shared_ptr<Asset> FindAsset(std::string_view name) = 0;

    std::size_t objectCount = 0; // objects created by its templates, limited for bundles
    bool isBundle = false;       // bundles aren't trusted, so their templates can't have all components

protected:
    ~AssetSource() = default;
};

// The decoded content of a texture, sound or model, or empty. Textures and models must still be imported on the main
// thread.
struct DecodedFile {
    Picture picture = {};
    std::shared_ptr<AudioClip> sound = nullptr;
    std::shared_ptr<GltfData> model = nullptr;
};

// Limits the time and memory that models, textures and sounds take, as a small file can describe a lot of data. Files
// that are decoded ahead together share a limit. Thread-safe.
class DecodingBudget {
public:
    // `fileSize`: of the bundle, since more data may take longer. A unit takes about as long as reading a number.
    explicit DecodingBudget(std::size_t fileSize = 0) : _left((64u << 20) + fileSize * 32) {}

    // Call this before the work. Throws AssetError if too little is left.
    void Spend(std::size_t amount);
    void SpendOnPicture(std::span<const std::uint8_t> bytes); // an encoded image

private:
    std::atomic<std::size_t> _left;
};

struct AssetFile {
    std::string path; // with extension, relative to the bundle or folder
    std::vector<std::uint8_t> bytes;
    AssetSource& source;
    DecodedFile decoded = {}; // may be empty; if the file was decoded ahead, `bytes` are empty instead
};

// Imports a file as an asset, depending on its extension. Unknown types become a TextAsset. To add a type, see the
// table in Importer.cpp. Throws AssetError.
std::shared_ptr<Asset> ImportAsset(AssetFile file);
// Decodes a texture, sound or model, which is the slow part of importing it. Thread-safe. Throws std::exception on
// errors, and when decoding a model or sound is cancelled.
DecodedFile DecodeAsset(std::string_view path, std::span<const std::uint8_t> bytes,
                        const std::shared_ptr<DecodingBudget>& budget, const std::stop_token& stop);

// Lists unsupported features of a model or image for its author, such as "point primitives". Throws AssetError if
// nothing in it is supported.
std::set<std::string> FindLeftOut(std::string_view path, std::span<const std::uint8_t> bytes);

std::vector<std::uint8_t> ReadAssetFile(const std::string& path); // throws AssetError

// Returns "common" for "ui/common.png".
std::string_view GetAssetShortName(std::string_view path);
bool IsPicture(std::string_view path); // by its extension, like IsSound
bool IsSound(std::string_view path);
std::string GetAssetExtension(std::string_view path); // lower-case: ".png" for "common.PNG"
// Returns "ui/common" for "ui/common.png".
std::string_view GetPathWithoutExtension(std::string_view path);

// Implemented in other source files: ModelImporter.cpp, ModelDecoder.cpp, TemplateImporter.cpp, MaterialImporter.cpp
// and AnimatorImporter.cpp.
std::shared_ptr<Asset> ImportModel(const AssetFile& file); // glTF 2.0 binary
// Without a budget, the model gets one of its own.
std::shared_ptr<GltfData> DecodeModel(std::span<const std::uint8_t> bytes,
                                      std::shared_ptr<DecodingBudget> budget = nullptr,
                                      const std::stop_token& stop = {});
std::set<std::string> FindLeftOutOfModel(std::span<const std::uint8_t> bytes);
std::shared_ptr<Asset> ImportTemplate(const AssetFile& file); // JSON
std::shared_ptr<Asset> ImportMaterial(const AssetFile& file); // JSON
std::shared_ptr<Asset> ImportAnimator(const AssetFile& file); // JSON

} // namespace engine
