/*
 * Reads and writes the catalogue, a tree of groups, labels and entries whose repeated parts are
 * stored once. The file starts with a pool of names, followed by a list of the names with
 * placeholders, a pool of entries that refer to names, and finally the groups, whose labels refer
 * to entries. Each section relies on earlier ones, so their order is fixed. On reading,
 * SerializeReplacements puts the languages into the names, so SetLanguages has to be called before
 * the table is loaded.
 */
#include "data/master/MasterContentCatalogData.h"

#include <algorithm>
#include <cstddef>
#include <numeric>

namespace game {
namespace {

// Placeholders in asset names, replaced by the current languages.
constexpr std::string_view kSystemLanguageReplaceTag = "<x0>";
constexpr std::string_view kLanguageReplaceTag = "<x1>";

enum class ContentCatalogReplaceType { None = 0, SystemLanguageAsset = 1, LanguageAsset = 2 };

// Asset names with a placeholder, as indices into the file's list of names.
struct ContentCatalogReplacement {
    ContentCatalogReplaceType type{};
    std::vector<std::int32_t> names;
};

// The search resumes after the inserted text, so a name that contains the tag itself cannot cause
// an endless loop: replacing T with TT in aTb stops at aTTb.
void ReplaceTag(std::string& text, std::string_view tag, std::string_view name) {
    for (std::size_t at = 0; (at = text.find(tag, at)) != std::string::npos; at += name.size())
        text.replace(at, tag.size(), name);
}

// Keeps the order of first appearance, so an index into the pool stays valid while the pool grows.
// The search is linear.
template <class Value>
void AddOnce(std::vector<Value>& pool, const Value& value) {
    if (std::ranges::find(pool, value) == pool.end())
        pool.push_back(value);
}

} // namespace

MasterContentCatalogData::MasterContentCatalogData() : MasterTable(1) {}

std::string ContentCatalogEntryData::GetAssetName() const {
    // The parts are joined without a separator.
    return std::accumulate(assetNames.begin(), assetNames.end(), std::string());
}

const ContentCatalogLabelData* ContentCatalogGroupData::GetByLabel(std::int32_t label) const {
    return FindRow(labels, &ContentCatalogLabelData::id, label);
}

void MasterContentCatalogData::Serialize(TableFile& file, std::int32_t /*version*/,
                                         std::vector<ContentCatalogGroupData>& groups) {
    std::vector<std::string> names;
    std::vector<ContentCatalogEntryData> entries;
    if (!file.IsReading())
        for (const ContentCatalogGroupData& group : groups)
            for (const ContentCatalogLabelData& label : group.labels)
                for (const ContentCatalogEntryData& entry : label.entries) {
                    // Entries are equal if their IDs are, so the first one with an ID is stored
                    // for all of them.
                    AddOnce(entries, entry);
                    for (const std::string& name : entry.assetNames)
                        AddOnce(names, name);
                }
    file.UShortList(names, [&](std::string& name) { file.Utf8(name); });
    // Must come before the entries, which hold their own copies of the names: a placeholder
    // replaced later would remain in them.
    SerializeReplacements(file, names);
    file.IntList(entries, [&](ContentCatalogEntryData& entry) {
        file.Int(entry.id);
        file.ByteList(entry.assetNames, [&](std::string& name) { file.Pooled<std::uint16_t>(names, name); });
    });
    file.ByteList(groups, [&](ContentCatalogGroupData& group) {
        file.Byte(group.id);
        file.IntList(group.labels, [&](ContentCatalogLabelData& label) {
            file.Int(label.id);
            file.IntList(label.entries, [&](ContentCatalogEntryData& entry) { file.Pooled(entries, entry); });
        });
    });
}

void MasterContentCatalogData::SerializeReplacements(TableFile& file, std::vector<std::string>& names) const {
    using enum ContentCatalogReplaceType;
    std::vector<ContentCatalogReplacement> replacements;
    // A name with both placeholders gets into both lists, and when reading, each list replaces one
    // of them.
    if (!file.IsReading())
        for (const auto& [type, tag] : {std::pair(SystemLanguageAsset, kSystemLanguageReplaceTag),
                                        std::pair(LanguageAsset, kLanguageReplaceTag)}) {
            replacements.push_back({type, {}});
            for (std::size_t i = 0; i < names.size(); ++i)
                if (names[i].find(tag) != std::string::npos)
                    replacements.back().names.push_back(static_cast<std::int32_t>(i));
        }
    file.UShortList(replacements, [&](ContentCatalogReplacement& replacement) {
        file.Byte(replacement.type);
        file.UShortList(replacement.names, [&](std::int32_t& name) { file.UShort(name); });
    });
    if (!file.IsReading())
        return;
    for (const auto& [type, indexes] : replacements)
        for (const std::int32_t index : indexes) {
            // The cast makes a negative index huge, so this check catches it too.
            if (static_cast<std::size_t>(index) >= names.size())
                throw OutOfRangeError();
            std::string& name = names[static_cast<std::size_t>(index)];
            if (type == LanguageAsset)
                ReplaceTag(name, kLanguageReplaceTag, _languageName);
            else
                ReplaceTag(name, kSystemLanguageReplaceTag, _systemLanguageName);
        }
}

} // namespace game
