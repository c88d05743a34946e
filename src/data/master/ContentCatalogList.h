#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace game {

class MasterContentCatalogData;
enum class ContentCatalogGroup;
struct ContentCatalogLabelData;

// Collects the names of assets that the client needs, without duplicates, so that they can be downloaded.
class ContentCatalogList {
public:
    void AddByGroup(ContentCatalogGroup group, const MasterContentCatalogData& catalog);
    void AddByLabel(ContentCatalogGroup group, std::int32_t label, const MasterContentCatalogData& catalog);
    std::vector<std::string> GetAssetNames() const; // sorted by the IDs of their catalogue entries

private:
    void Add(const ContentCatalogLabelData& label);

    std::map<std::int32_t, std::string> _assetNames; // by the ID of the catalogue entry
};

} // namespace game
