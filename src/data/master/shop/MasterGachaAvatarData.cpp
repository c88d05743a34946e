/*
 * Lays out the outfits that gachas and shops preview, grouped by lineup. Version 3 nests outfits
 * in their lineup and shares texts and previews through pools, while older files have one flat
 * list that is regrouped on reading.
 */
#include "data/master/shop/MasterGachaAvatarData.h"

namespace game {
namespace {

void SerializePreview(TableFile& file, std::int32_t version, GachaAvatarPreviewData& preview) {
    for (std::string* text : {&preview.name, &preview.desc})
        version >= 3 ? file.PooledText(*text) : file.Utf16(*text);
    for (std::int32_t* item :
         {&preview.right, &preview.left, &preview.head, &preview.top, &preview.bottom, &preview.ac1, &preview.ac2})
        file.Int(*item);
    // Version 1 has no icon, so iconId stays 0 and GetIconId falls back to the worn items.
    if (version >= 2)
        file.Int(preview.iconId);
}

// Reads the outfits of old files. Up to version 2, each outfit contains the ID of its lineup, and the outfits of a
// lineup aren't always adjacent.
void ReadGachaAvatars(TableFile& file, std::int32_t version, std::vector<GachaAvatarLineupData>& rows) {
    std::vector<GachaAvatarData> avatars;
    file.IntList(avatars, [&](GachaAvatarData& avatar) {
        std::int32_t lineup = 0;
        file.Int(avatar.uniqueId);
        file.Int(lineup);
        file.Int(avatar.viewIndex);
        SerializePreview(file, version, avatar.previewData);
        // Searches all rows found so far: lineups 7, 9, 7 give row 7 with two outfits and row 9
        // with one.
        auto row = std::ranges::find(rows, lineup, &GachaAvatarLineupData::id);
        // The insertion can move the rows in memory, so the iterator must be replaced by the one
        // that insert returns.
        if (row == rows.end())
            row = rows.insert(row, GachaAvatarLineupData{{lineup}, {}});
        row->items.push_back(std::move(avatar));
    });
}

} // namespace

MasterGachaAvatarData::MasterGachaAvatarData() : MasterTable(3) {}

std::int32_t GachaAvatarPreviewData::GetIconId() const {
    // The first nonzero ID wins: with iconId and top 0 and bottom 52, the result is 52. If all of
    // these are 0, the left hand decides, and the result may be 0.
    for (const std::int32_t item : {iconId, top, bottom, head, ac1, ac2, right})
        if (item != 0)
            return item;
    return left;
}

void MasterGachaAvatarData::Serialize(TableFile& file, std::int32_t version, std::vector<GachaAvatarLineupData>& rows) {
    if (version < 3)
        return ReadGachaAvatars(file, version, rows);
    std::vector<GachaAvatarPreviewData> previews;
    const auto list = [&] {
        file.IntList(rows, [&](GachaAvatarLineupData& row) {
            file.Int(row.id);
            file.ShortList(row.items, [&](GachaAvatarData& avatar) {
                file.Int(avatar.uniqueId);
                file.Short(avatar.viewIndex);
                file.Pooled(previews, avatar.previewData);
            });
        });
    };
    // The nesting matters. Previews contain pooled texts, so the text pool is outermost, and the
    // rows refer to previews, so they come innermost.
    file.TextPool([&] {
        file.Pool(
            previews, [&](GachaAvatarPreviewData& preview) { SerializePreview(file, version, preview); }, list);
    });
}

} // namespace game
