#pragma once

#include "engine/graphics/Picture.h"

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

// A file isn't what its name says, or names something that isn't there. The text tells the maker of the file what.
class AssetError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Says on the error stream what is wrong with a file that the program goes on without.
void ReportAssetError(std::string_view text);
bool HasAssetErrors(); // whether that happened since the program started

// Where a file finds the assets that it names.
class AssetSource {
public:
    // Null when there is none; throws AssetError when it is broken.
    virtual std::shared_ptr<Asset> FindAsset(std::string_view name) = 0;

    std::size_t objectCount = 0; // how many objects its templates have made, which is limited
    bool isBundle = false;       // a bundle may come from anybody, so its templates can't have every component

protected:
    ~AssetSource() = default;
};

// What a file holds, as far as that can be found out on any thread; nothing of one that is broken, or of another kind.
struct DecodedFile {
    Picture picture = {};
    std::shared_ptr<AudioClip> sound = nullptr;
    std::shared_ptr<GltfData> model = nullptr;

    bool IsEmpty() const { return !picture.pixels && !sound && !model; }
};

struct AssetFile {
    std::string path; // with its extension, below the bundle or folder
    std::vector<std::uint8_t> bytes;
    AssetSource& source;
    DecodedFile decoded = {}; // filled if the file was decoded ahead
};

// Makes an asset of a file, by its extension; one that isn't known becomes a TextAsset. The table in Importer.cpp says
// which kinds there are, and is the place for another. Throws AssetError.
std::shared_ptr<Asset> ImportAsset(AssetFile file);
// The long part of that for pictures, sounds and models, on any thread. Throws std::exception, also when a
// model is stopped.
DecodedFile DecodeAsset(std::string_view path, std::span<const std::uint8_t> bytes, const std::stop_token& stop = {});

// For the maker of a model or picture: what it has and the game doesn't show, such as "single points". Throws
// AssetError when that is all of it.
std::set<std::string> FindLeftOut(std::string_view path, std::span<const std::uint8_t> bytes);

std::vector<std::uint8_t> ReadAssetFile(const std::string& path); // throws AssetError

// "ui/common.png" without "ui/" and ".png".
std::string_view GetAssetShortName(std::string_view path);
bool IsPicture(std::string_view path);                // by its extension
std::string GetAssetExtension(std::string_view path); // ".png", also of "common.PNG"
// "ui/common.png" without ".png".
std::string_view GetPathWithoutExtension(std::string_view path);

// The kinds that have sources of their own.
std::shared_ptr<Asset> ImportModel(const AssetFile& file); // glTF 2.0 binary
std::shared_ptr<GltfData> DecodeModel(std::span<const std::uint8_t> bytes, const std::stop_token& stop = {});
std::set<std::string> FindLeftOutOfModel(std::span<const std::uint8_t> bytes);
std::shared_ptr<Asset> ImportTemplate(const AssetFile& file); // JSON
std::shared_ptr<Asset> ImportMaterial(const AssetFile& file); // JSON
std::shared_ptr<Asset> ImportAnimator(const AssetFile& file); // JSON

} // namespace engine
