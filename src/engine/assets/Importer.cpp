/*
 * Turns the bytes of a file into an asset: the lower-case extension selects an import function
 * from a table, and a file that matches no row is kept as a TextAsset. DecodeAsset can do the slow
 * part beforehand; its result travels in AssetFile::decoded, which the texture and sound importers
 * prefer to the bytes. Threads that decode at the same time can share a DecodingBudget, which
 * pictures are charged to before their pixels are decoded. Invalid content surfaces as an
 * AssetError.
 */
#include "engine/assets/Importer.h"

#include "engine/assets/TextAsset.h"
#include "engine/audio/AudioClip.h"
#include "engine/graphics/Shader.h"
#include "engine/graphics/Texture.h"

#include <algorithm>
#include <cctype>
#include <cstdio>
#include <filesystem>
#include <fstream>

namespace engine {
namespace {

std::shared_ptr<Asset> ImportTexture(const AssetFile& file) {
    const Picture& decoded = file.decoded.picture;
    const auto texture = decoded.pixels ? std::make_shared<Texture2D>(decoded) : Texture2D::Load(file.bytes);
    // Load reports a failure only as null, so the bytes are decoded once more to get the text for
    // the error.
    if (!texture)
        throw AssetError(Picture::Decode(file.bytes).fault);
    texture->SetWrap(TextureWrap::Clamp);
    return texture;
}

// The shader's name is its path without the extension, such as "Effect/Glow".
std::shared_ptr<Asset> ImportShader(const AssetFile& file) {
    const std::string_view text(reinterpret_cast<const char*>(file.bytes.data()), file.bytes.size());
    auto shader = std::make_shared<Shader>(GetPathWithoutExtension(file.path), text);
    // "Effect/Glow.shader" is registered as "Effect/Glow", the name that materials use. They try
    // Shader::Find before they ask for the file.
    Shader::Add(shader);
    return shader;
}

std::shared_ptr<Asset> ImportSound(const AssetFile& file) {
    // Matters only if the sound wasn't decoded ahead. The file then has a limit of its own: 1 MiB
    // gets 64 Mi + 32 Mi = 96 Mi units.
    DecodingBudget budget(file.bytes.size());
    return file.decoded.sound ? file.decoded.sound : AudioClip::Load(file.bytes, budget);
}

constexpr const char* gltfRefusal = "is a glTF text file with external data; export it as glTF binary (.glb)";
std::shared_ptr<Asset> RefuseGltf(const AssetFile&) { throw AssetError(gltfRefusal); }

struct AssetKind {
    std::string_view extension;
    std::shared_ptr<Asset> (*import)(const AssetFile& file);
};
constexpr AssetKind assetKinds[] = {
    {".png", ImportTexture},    {".jpg", ImportTexture},       {".jpeg", ImportTexture},
    {".glb", ImportModel},      {".gltf", RefuseGltf},         {".template", ImportTemplate},
    {".scene", ImportTemplate}, {".material", ImportMaterial}, {".animator", ImportAnimator},
    {".shader", ImportShader},  {".wav", ImportSound},         {".ogg", ImportSound},
};

bool assetErrors = false;

} // namespace

void ReportAssetError(std::string_view text) {
    assetErrors = true;
    std::string line(text.substr(0, 500)); // limit untrusted text, which may contain terminal commands
    // The parameter must be unsigned: as negative chars, the UTF-8 bytes from 0x80 on would count
    // as less than ' ' and be blanked.
    std::ranges::replace_if(
        line, [](unsigned char character) { return character < ' ' || character == 0x7F; }, ' ');
    std::fprintf(stderr, "%s\n", line.c_str());
}
bool HasAssetErrors() { return assetErrors; }

std::shared_ptr<Asset> ImportAsset(AssetFile file) {
    std::shared_ptr<Asset> asset;
    const std::string extension = GetAssetExtension(file.path);
    for (const AssetKind& kind : assetKinds)
        if (extension == kind.extension)
            asset = kind.import(file);
    if (!asset)
        asset = std::make_shared<TextAsset>(std::move(file.bytes));
    if (asset->name.empty())
        asset->name = GetAssetShortName(file.path);
    return asset;
}

// If another thread changes the counter in between, the exchange fails and reloads `left`, so the
// check runs again with the new value and the counter can't wrap below 0. With 100 left and two
// threads that spend 60, one leaves 40 and the other throws without taking anything.
void DecodingBudget::Spend(std::size_t amount) {
    std::size_t left = _left;
    do {
        if (amount > left)
            throw AssetError("exceeds the memory limit for decoded files");
    } while (!_left.compare_exchange_weak(left, left - amount));
}

// Costs a quarter unit per pixel for each started group of four scans. 2048 x 2048 pixels in ten
// scans cost 1,048,576 * 3 = 3,145,728 units.
void DecodingBudget::SpendOnPicture(std::span<const std::uint8_t> bytes) {
    const Picture size = Picture::ReadSize(bytes);
    // Usual progressive images have about ten scans, but a few bytes are enough for one.
    const auto passes = static_cast<std::size_t>(size.scans + 3) / 4;
    Spend(static_cast<std::size_t>(size.width) * static_cast<std::size_t>(size.height) / 4 * passes);
}

// `budget` must not be null for sounds and pictures; only DecodeModel creates a missing one.
// Extensions other than those of models and sounds are treated as pictures.
DecodedFile DecodeAsset(std::string_view path, std::span<const std::uint8_t> bytes,
                        const std::shared_ptr<DecodingBudget>& budget, const std::stop_token& stop) {
    const std::string extension = GetAssetExtension(path);
    if (extension == ".glb")
        return {.model = DecodeModel(bytes, budget, stop)};
    if (IsSound(path))
        return {.sound = AudioClip::Load(bytes, *budget, stop)};
    budget->SpendOnPicture(bytes);
    const Picture picture = Picture::Decode(bytes);
    if (!picture.pixels)
        throw AssetError(picture.fault);
    return {.picture = picture};
}

std::set<std::string> FindLeftOut(std::string_view path, std::span<const std::uint8_t> bytes) {
    const std::string extension = GetAssetExtension(path);
    if (extension == ".glb")
        return FindLeftOutOfModel(bytes);
    const char* fault = extension == ".gltf" ? gltfRefusal : IsPicture(path) ? Picture::Decode(bytes).fault : nullptr;
    if (fault)
        throw AssetError(fault);
    return {};
}

bool IsPicture(std::string_view path) {
    const std::string extension = GetAssetExtension(path);
    return extension == ".png" || extension == ".jpg" || extension == ".jpeg";
}

bool IsSound(std::string_view path) {
    const std::string extension = GetAssetExtension(path);
    return extension == ".ogg" || extension == ".wav";
}

// A missing file gets size 0 and then fails in `read`, as the stream isn't open. An empty file
// passes, since reading 0 bytes from an open stream succeeds.
std::vector<std::uint8_t> ReadAssetFile(const std::string& path) {
    std::error_code error;
    const std::uintmax_t size = std::filesystem::is_regular_file(path, error) ? std::filesystem::file_size(path) : 0;
    std::vector<std::uint8_t> bytes(size);
    std::ifstream stream(path, std::ios::binary);
    if (!stream.read(reinterpret_cast<char*>(bytes.data()), static_cast<std::streamsize>(size)))
        throw AssetError("can't be read");
    return bytes;
}

std::string_view GetPathWithoutExtension(std::string_view path) {
    // A dot before the last slash belongs to a folder, so "v1.2/readme" has no extension and is
    // returned whole.
    const std::size_t slash = path.rfind('/'), dot = path.rfind('.');
    return dot != path.npos && (slash == path.npos || dot > slash) ? path.substr(0, dot) : path;
}

std::string GetAssetExtension(std::string_view path) {
    std::string extension(path.substr(GetPathWithoutExtension(path).size()));
    std::ranges::transform(extension, extension.begin(), [](unsigned char c) { return std::tolower(c); });
    return extension;
}

std::string_view GetAssetShortName(std::string_view path) {
    path = GetPathWithoutExtension(path);
    return path.substr(path.rfind('/') + 1); // if the path has no '/', npos + 1 is 0
}

} // namespace engine
