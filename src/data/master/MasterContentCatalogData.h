#pragma once

#include "data/master/MasterTable.h"

#include <string>
#include <string_view>

namespace game {

enum class ContentCatalogGroup {
    Default = 0,
    SettingWizard = 1,
    Field = 2,
    CharacterCreate = 3,
    Quest = 4,
};

// An asset that can be downloaded. Several labels can share it.
struct ContentCatalogEntryData : IdData {
    bool operator==(const ContentCatalogEntryData& other) const { return id == other.id; }

    std::string GetAssetName() const;

    std::vector<std::string> assetNames; // parts of the name, to be joined
};

struct ContentCatalogLabelData : IdData {
    std::vector<ContentCatalogEntryData> entries;
};

struct ContentCatalogGroupData : IdData {
    const ContentCatalogLabelData* GetByLabel(std::int32_t label) const; // null if there is no such label

    std::vector<ContentCatalogLabelData> labels;
};

// Lists the assets that each part of the client needs, so that they can be downloaded before it starts. Some assets
// exist once per language; the table contains those of the languages that are set when it is loaded.
class MasterContentCatalogData : public MasterTable<ContentCatalogGroupData> {
public:
    MasterContentCatalogData();

    void SetLanguages(std::string_view systemLanguageName, std::string_view languageName) {
        _systemLanguageName = systemLanguageName;
        _languageName = languageName;
    }

    const ContentCatalogGroupData* GetByGroup(ContentCatalogGroup group) const {
        return GetById(static_cast<std::int32_t>(group));
    }

private:
    void Serialize(TableFile& file, std::int32_t version, std::vector<ContentCatalogGroupData>& groups) override;
    void SerializeReplacements(TableFile& file, std::vector<std::string>& names) const;

    std::string _systemLanguageName, _languageName;
};

} // namespace game
