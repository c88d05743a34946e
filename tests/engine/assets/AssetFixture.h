/*
 * Builds ZIP archives in memory and imports assets from text for tests. Import passes the
 * KnownAssets object itself as the source of other assets, so what a test has put into `assets`
 * beforehand can be found by name during the import. The result isn't added to the map; a test
 * that needs it there stores it itself.
 */
#pragma once

#include "engine/assets/Asset.h"
#include "engine/assets/Importer.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include <gtest/gtest.h>
#include <zip.h>

namespace engine {

// Returns a ZIP file that contains these files.
inline std::vector<std::uint8_t> MakeBundle(const std::vector<std::pair<std::string, std::string>>& files,
                                            bool packed = false) {
    zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
    // zip_close gives up the archive's own reference to the source, so this second one keeps the
    // buffer alive until its bytes have been read below.
    zip_source_keep(target);
    zip_t* zip = zip_open_from_source(target, ZIP_TRUNCATE, nullptr);
    for (const auto& [name, content] : files) {
        // The source points into `content` without copying it, and the data is read in zip_close,
        // so `files` must stay unchanged until then.
        const zip_int64_t index =
            zip_file_add(zip, name.c_str(), zip_source_buffer(zip, content.data(), content.size(), 0), 0);
        EXPECT_GE(index, 0) << name;
        zip_set_file_compression(zip, static_cast<zip_uint64_t>(index), packed ? ZIP_CM_DEFLATE : ZIP_CM_STORE, 0);
    }
    EXPECT_EQ(zip_close(zip), 0);
    zip_source_open(target);
    zip_source_seek(target, 0, SEEK_END);
    std::vector<std::uint8_t> bytes(static_cast<std::size_t>(zip_source_tell(target)));
    zip_source_seek(target, 0, SEEK_SET);
    zip_source_read(target, bytes.data(), bytes.size());
    zip_source_close(target);
    zip_source_free(target);
    return bytes;
}

// Assets that are already loaded, by name.
class KnownAssets : public AssetSource {
public:
    std::shared_ptr<Asset> FindAsset(std::string_view name) override {
        const auto found = assets.find(name);
        return found != assets.end() ? found->second : nullptr;
    }
    // Imports an asset from text. Returns null for invalid text, and sets `error` to the reason.
    std::shared_ptr<Asset> Import(std::string path, std::string_view text, std::string* error = nullptr) {
        try {
            return ImportAsset({std::move(path), {text.begin(), text.end()}, *this});
        } catch (const AssetError& e) {
            // A caller that passes no `error` expects success, so a failed import then fails the
            // test.
            if (error)
                *error = e.what();
            else
                ADD_FAILURE() << e.what();
            return nullptr;
        }
    }

    std::map<std::string, std::shared_ptr<Asset>, std::less<>> assets;
};

} // namespace engine
