/*
 * Opens ZIP files as asset bundles. Archive checks and reads the entries, and the catalog holds a
 * function that shares ownership of it. OpenNextScene loads one scene per call and registers it
 * with SceneTree. Open does this for all scenes at once, whereas BundleOpening::Advance spreads it
 * over several calls. Close unregisters the scenes and drops the catalog, after which Load and
 * ReadAhead return null.
 */
#include "engine/assets/AssetBundle.h"

#include "engine/assets/AssetCatalog.h"
#include "engine/assets/FilePrefetcher.h"
#include "engine/assets/Resources.h"
#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <array>
#include <mutex>
#include <optional>
#include <set>

#include <zip.h>

namespace engine {
namespace {

constexpr std::uint64_t bundleFileLimit = 256u << 20; // uncompressed size limit per file
constexpr zip_int64_t bundleCountLimit = 65536;
constexpr std::uint64_t deflateRatioLimit = 1032; // maximum compression ratio of Deflate

// Whether the path stays within the bundle: relative and without "..".
bool IsBundlePath(std::string_view path) {
    // Windows treats backslashes and colons as separators and drive marks, and a null character
    // would cut the path short in C functions.
    if (path.empty() || path.find_first_of("\\:") != path.npos || path.find('\0') != path.npos)
        return false;
    // The comparison includes the end of the path, so that a trailing slash yields an empty last
    // part: "a/" is split into "a" and "", and is rejected like "a//b".
    for (std::size_t start = 0; start <= path.size();) {
        const std::size_t end = std::min(path.find('/', start), path.size());
        const std::string_view part = path.substr(start, end - start);
        if (part.empty() || part == "." || part == "..")
            return false;
        start = end + 1;
    }
    return true;
}

} // namespace

struct AssetBundle::Archive {
    // The library reads directly from this buffer without copying or owning it, so `bytes` must
    // stay unchanged until zip_discard.
    explicit Archive(std::vector<std::uint8_t> content) : bytes(std::move(content)) {
        zip_source_t* source =
            bytes.empty() ? nullptr : zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr);
        zip = source ? zip_open_from_source(source, ZIP_RDONLY, nullptr) : nullptr;
        if (!zip) {
            // The library takes over the source only if opening succeeds. The destructor doesn't
            // run after a throwing constructor, so the source is freed here.
            zip_source_free(source);
            throw AssetError("is not a ZIP file");
        }
    }
    ~Archive() { zip_discard(zip); }
    Archive(const Archive&) = delete;

    // Must run once before any file is read, as it fills `indices`. Skipped folders make the
    // numbers differ: with the entries "a/" and "a/x", file 0 is entry 1.
    std::vector<std::string> List() {
        const zip_int64_t count = zip_get_num_entries(zip, 0);
        if (count > bundleCountLimit)
            throw AssetError("contains too many files");
        std::vector<std::string> paths;
        std::set<std::string_view> known;
        for (zip_int64_t i = 0; i < count; ++i) {
            zip_stat_t entry;
            if (zip_stat_index(zip, i, 0, &entry) != 0 || !(entry.valid & ZIP_STAT_NAME))
                throw AssetError("contains a file without a name");
            const std::string_view path = entry.name;
            if (path.ends_with('/'))
                continue; // skip folders
            // A duplicate path is an error too, since a name has to identify a single file.
            if (!IsBundlePath(path) || !known.insert(path).second)
                throw AssetError("contains a file with an invalid path");
            paths.emplace_back(path);
            indices.push_back(i);
        }
        return paths;
    }

    using Stream = std::unique_ptr<zip_file_t, int (*)(zip_file_t*)>;
    Stream OpenFile(std::size_t file, zip_stat_t& entry) {
        const zip_uint64_t needed = ZIP_STAT_SIZE | ZIP_STAT_COMP_SIZE;
        // The sizes come from the file itself, so they are checked before Read allocates memory
        // for them. 1000 compressed bytes may claim at most 1032000. Since comp_size is compared
        // with the archive's size first, the multiplication can't overflow.
        if (zip_stat_index(zip, indices[file], 0, &entry) != 0 || (entry.valid & needed) != needed ||
            entry.size > bundleFileLimit || entry.comp_size > bytes.size() ||
            entry.size > entry.comp_size * deflateRatioLimit)
            throw AssetError("has an invalid size");
        Stream stream(zip_fopen_index(zip, indices[file], 0), zip_fclose);
        if (!stream)
            throw AssetError("is damaged");
        return stream;
    }

    std::vector<std::uint8_t> Read(std::size_t file) { // thread-safe
        // All streams share one zip_t, which the library doesn't protect against concurrent use.
        // The lock is declared before the stream, so it is still held when the stream is closed.
        const std::lock_guard lock(mutex);
        zip_stat_t entry;
        const Stream stream = OpenFile(file, entry);
        std::vector<std::uint8_t> content(entry.size);
        // The library only verifies the checksum on a read past the end.
        char end;
        // The second read must return 0: a negative result means a wrong checksum, and 1 means
        // more content than declared.
        if (zip_fread(stream.get(), content.data(), content.size()) != zip_int64_t(content.size()) ||
            zip_fread(stream.get(), &end, 1) != 0)
            throw AssetError("is damaged");
        return content;
    }

    // Applies the same tests as Read, but in blocks, without holding the whole file in memory.
    // Reading until the count is 0 makes the library verify the checksum. Takes no lock, so the
    // archive must not be shared with other threads.
    bool IsDamaged(std::size_t file) {
        zip_stat_t entry;
        const Stream stream = OpenFile(file, entry);
        std::array<std::uint8_t, 1 << 16> block; // the content is discarded
        zip_uint64_t size = 0;
        zip_int64_t count = 0;
        while ((count = zip_fread(stream.get(), block.data(), block.size())) > 0)
            size += static_cast<zip_uint64_t>(count);
        return count < 0 || size != entry.size;
    }

    std::vector<std::uint8_t> bytes;
    zip_t* zip;
    std::vector<zip_int64_t> indices; // index in the ZIP file, for each listed path
    std::mutex mutex;
};

AssetBundle::AssetBundle(std::vector<std::uint8_t> bytes) {
    // Taken before the bytes are moved into the archive.
    const std::size_t size = bytes.size();
    const auto archive = std::make_shared<Archive>(std::move(bytes));
    _catalog = std::make_unique<AssetCatalog>(
        archive->List(), [archive](std::size_t file) { return archive->Read(file); }, &Resources::GetSource, size);
    _catalog->isBundle = true;
    for (const std::string& path : _catalog->GetPaths())
        (path.ends_with(".scene") ? _sceneNames : _assetNames).push_back(path);
}

AssetBundle::~AssetBundle() { Close(); }

std::shared_ptr<AssetBundle> AssetBundle::Open(std::vector<std::uint8_t> bytes, const std::string& name) {
    if (bytes.empty()) // the file is missing
        return nullptr;
    try {
        // If a later step throws, the bundle's destructor unregisters the scenes that were already
        // added.
        std::shared_ptr<AssetBundle> bundle(new AssetBundle(std::move(bytes)));
        while (bundle->OpenNextScene()) {
        }
        return bundle;
    } catch (const AssetError& error) {
        ReportAssetError(name + ": " + error.what());
        return nullptr;
    }
}

std::shared_ptr<AssetBundle> AssetBundle::Open(const std::string& path) {
    try {
        return Open(ReadAssetFile(path), path);
    } catch (const AssetError& error) {
        ReportAssetError(path + ": " + error.what());
        return nullptr;
    }
}

bool AssetBundle::IsDamaged(const std::vector<std::uint8_t>& bytes) {
    // Opening has its own try block, so that content that isn't a ZIP file can be told from a ZIP
    // file with invalid entries, which counts as damaged.
    std::optional<Archive> archive;
    try {
        archive.emplace(bytes);
    } catch (const AssetError&) {
        return false; // not a ZIP file
    }
    try {
        const std::size_t count = archive->List().size();
        for (std::size_t file = 0; file < count; ++file)
            if (archive->IsDamaged(file))
                return true;
        return false;
    } catch (const AssetError&) {
        return true;
    }
}

bool AssetBundle::OpenNextScene() {
    if (_scenes.size() == _sceneNames.size())
        return false;
    const std::string& path = _sceneNames[_scenes.size()];
    auto scene = std::static_pointer_cast<const Template>(_catalog->Load(path)); // the extension makes it a Template
    if (scene)
        SceneTree::AddScene(GetAssetShortName(path), scene);
    // A scene that failed to load is stored as null, because the size of `_scenes` is the index of
    // the next scene. Without the entry, the same scene would be tried again forever.
    _scenes.push_back(std::move(scene));
    return true;
}

std::shared_ptr<Asset> AssetBundle::Load(std::string_view assetName) {
    return _catalog ? _catalog->Load(assetName) : nullptr;
}

std::shared_ptr<FilePrefetcher> AssetBundle::ReadAhead(const std::string& assetName) {
    if (!_catalog)
        return nullptr;
    return _catalog->ReadAhead(assetName.empty() ? std::span(_assetNames) : std::span(&assetName, 1));
}

// May run twice, as the destructor calls it again: by then the list is empty and the catalog is
// null.
void AssetBundle::Close() {
    for (const auto& scene : _scenes)
        if (scene)
            SceneTree::RemoveScene(*scene);
    _scenes.clear();
    _catalog.reset();
}

// The first call opens the archive. Later calls wait for the files read ahead, then open one scene
// each, and a last one finds none left. With two scenes and no waiting, the fourth call returns
// true.
bool BundleOpening::Advance() {
    if (!_bundle && !_isFile && _bytes.empty()) // the file is missing
        _done = true;
    if (_done)
        return true;
    if (_bundle) {
        // While files are still being read, the && keeps OpenNextScene from being called.
        _done = (!_filesAhead || _filesAhead->IsDone()) && !_bundle->OpenNextScene();
        return _done;
    }
    try {
        // Moving empties `_bytes`, which is why the check for a missing file above also requires
        // that there is no bundle yet.
        _bundle.reset(new AssetBundle(_isFile ? ReadAssetFile(_name) : std::move(_bytes)));
        if (!_bundle->_sceneNames.empty())
            _filesAhead = _bundle->ReadAhead();
    } catch (const AssetError& error) {
        ReportAssetError(_name + ": " + error.what());
        _done = true;
    }
    return _done;
}

} // namespace engine
