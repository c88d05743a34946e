/*
 * Requests an equipment icon in up to two steps. The first request is for the item's common file,
 * with the gender's image in it if the appearances differ. If that file turns out to lack the
 * icon, Accept requests the separate file once.
 */
#include "ui/widgets/icon/LegacyUIEquipItemIconLoadTask.h"

#include "core/asset/IResource.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"

#include <utility>

namespace game {

void LegacyUIEquipItemIconLoadTask::LoadEquipItemIcon(const ItemData& item, GenderType gender) {
    static const std::string folder = "equip_itemicon/", prefix = "equip_itemicon_";
    const std::string id = std::to_string(item.id);
    const std::string common = prefix + id;
    std::string own = common;
    // For item 12 and a female character, the image is equip_itemicon_hf_12 in the file
    // equip_itemicon/equip_itemicon_12.
    if (item.maleEquipDisplayId != item.femaleEquipDisplayId) {
        if (gender == GenderType::Female)
            own = prefix + "hf_" + id;
        else if (gender == GenderType::Male)
            own = prefix + "hm_" + id;
    }
    // Set this before LoadRequest, which calls Accept at once if the file is already loaded.
    _fallbackLoadingFilename = folder + own;
    LoadRequest(folder + common, own == common ? "" : own);
}

void LegacyUIEquipItemIconLoadTask::LoadEquipItemIcon(const ItemData& item, const SaveData& saveData) {
    LoadEquipItemIcon(item, saveData.GetPlayer().humanAvatar.gender);
}

bool LegacyUIEquipItemIconLoadTask::Accept(const IResource& resource) {
    // With no second file left to try, the task finishes even without an image.
    if (GetImage() || _fallbackLoadingFilename.empty())
        return true;
    if (!GetImageName().empty() && resource.HasResourceName(GetImageName())) // the icon in this file is still loading
        return false;
    // The name is cleared before the call because LoadRequest can reenter Accept. Returning false
    // afterwards leaves the state of the new request untouched.
    LoadRequest(std::exchange(_fallbackLoadingFilename, {}));
    return false;
}

} // namespace game
