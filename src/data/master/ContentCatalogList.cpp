/*
 * Walks the catalogue from group to label to entry and stores each asset name under its entry's
 * ID, so that calls for overlapping labels add up to one list; an unknown group or label adds
 * nothing.
 */
#include "data/master/ContentCatalogList.h"

#include "data/master/MasterContentCatalogData.h"

namespace game {

void ContentCatalogList::AddByGroup(ContentCatalogGroup group, const MasterContentCatalogData& catalog) {
    if (const ContentCatalogGroupData* row = catalog.GetByGroup(group))
        for (const ContentCatalogLabelData& label : row->labels)
            Add(label);
}

void ContentCatalogList::AddByLabel(ContentCatalogGroup group, std::int32_t label,
                                    const MasterContentCatalogData& catalog) {
    if (const ContentCatalogGroupData* row = catalog.GetByGroup(group))
        if (const ContentCatalogLabelData* found = row->GetByLabel(label))
            Add(*found);
}

void ContentCatalogList::Add(const ContentCatalogLabelData& label) {
    // try_emplace keeps the name already stored for an ID, so a repeated entry changes nothing.
    for (const ContentCatalogEntryData& entry : label.entries)
        _assetNames.try_emplace(entry.id, entry.GetAssetName());
}

std::vector<std::string> ContentCatalogList::GetAssetNames() const {
    std::vector<std::string> names;
    for (const auto& [id, name] : _assetNames)
        names.push_back(name);
    return names;
}

} // namespace game
