/*
 * Serializes recipes, whose material list has three fixed slots in version 1 and a stored length
 * since version 2.
 */
#include "data/master/item/MasterRecipeData.h"

namespace game {

MasterRecipeData::MasterRecipeData() : MasterTable(2) {}

void RecipeData::Serialize(TableFile& file, std::int32_t version) {
    file.Int(id);
    file.Utf16(name);
    file.Utf16(explanation);
    file.Int(finishedItemId);
    file.Int(finishedItemNum);
    file.Int(timeMinute);
    auto count = version == 1 ? std::size_t{3} : materialItemIds.size();
    if (version >= 2)
        file.Byte(count);
    materialItemIds.resize(count);
    materialItemNums.resize(count);
    for (std::size_t i = 0; i < count; ++i) {
        file.Int(materialItemIds[i]);
        file.Int(materialItemNums[i]);
    }
    // Only version 1 fills unused slots with 0. There, the IDs 501, 502 and 0 give 3 - 1 = 2
    // materials.
    const auto empty = version == 1 ? std::ranges::count(materialItemIds, 0) : 0;
    materialItemNum = static_cast<std::int32_t>(std::ssize(materialItemIds) - empty);
}

} // namespace game
