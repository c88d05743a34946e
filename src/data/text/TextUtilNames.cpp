/*
 * Looks up names and explanations of game data and completes them with levels, amounts or floors.
 * A record may leave its own text empty, in which case the text of a related record, such as the
 * finished item of a recipe, takes its place. Overloads that take MasterDatas find the related
 * record and pass it to those that take a pointer, where null means there is none. The passives of
 * a core are built as a list first and then joined into lines.
 */
#include "core/const/msgno/EquipSlotMenuMsgNo.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/message/Message.h"
#include "data/master/MasterAbilityEffect.h"
#include "data/master/MasterDatas.h"
#include "data/master/activity/MasterFishData.h"
#include "data/master/equip/MasterEquipPassiveData.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/master/map/MasterMapData.h"
#include "data/master/ride/MasterRideCharacterData.h"
#include "data/player/item/UniqueItemData.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"

#include <algorithm>

// Implements the functions of TextUtil that return names from the master data.

namespace game {
namespace {

// The row's own name has priority. Without a related record, an empty name stays empty. The result
// refers to one of the two records, so the public functions return a copy.
template <class Row, class Related>
const std::string& GetNameOf(const Row& row, const Related* related) {
    return row.name.empty() && related ? related->name : row.name;
}
// Decided separately from the name: a row with only a name of its own still takes the explanation
// from its related record.
template <class Row, class Related>
const std::string& GetExplanationOf(const Row& row, const Related* related) {
    return row.explanation.empty() && related ? related->explanation : row.explanation;
}

} // namespace

std::string TextUtil::GetItemName(const ItemData& item, std::int32_t buildup, const FieldMessageResource& message) {
    // The level is shown from 1 upwards, and only for cores and for items with an equipLevelupId.
    // Other items keep their plain name, whatever `buildup` is.
    if (buildup < 1 || (!item.IsEquipSlotCore() && item.equipLevelupId == 0))
        return item.name;
    return Replace(message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_NAME_AND_LEVEL), item.name,
                   std::to_string(buildup));
}

std::string TextUtil::GetRecipeName(const RecipeData& recipe, const ItemData* finishedItem,
                                    const FieldMessageResource& message) {
    // The amount is added only to a borrowed name. A nameless recipe that makes 3 items shows the
    // item's name with 3, one that makes a single item just the item's name. A recipe with its own
    // name is never changed.
    if (recipe.name.empty() && finishedItem && recipe.finishedItemNum >= 2)
        return Replace(message.fieldMessage.GetMessage(FieldMsgNo::FIELD_MSG_MENU_ITEM_NAME_AND_STACK),
                       finishedItem->name, std::to_string(recipe.finishedItemNum));
    return GetNameOf(recipe, finishedItem);
}
std::string TextUtil::GetRecipeName(const RecipeData& recipe, const MasterDatas& masterDatas,
                                    const FieldMessageResource& message) {
    return GetRecipeName(recipe, masterDatas.masterItemData->GetById(recipe.finishedItemId), message);
}
std::string TextUtil::GetRecipeExplanation(const RecipeData& recipe, const ItemData* finishedItem) {
    return GetExplanationOf(recipe, finishedItem);
}
TextUtil::NameAndExplanation TextUtil::GetRecipeNameAndExplanation(const RecipeData& recipe,
                                                                   const MasterDatas& masterDatas,
                                                                   const FieldMessageResource& message) {
    // One lookup serves both texts, so they come from the same item.
    const ItemData* item = masterDatas.masterItemData->GetById(recipe.finishedItemId);
    return {GetRecipeName(recipe, item, message), GetRecipeExplanation(recipe, item)};
}

std::string TextUtil::GetFishName(const FishData& fish, const ItemData* item) { return GetNameOf(fish, item); }
std::string TextUtil::GetFishExplanation(const FishData& fish, const ItemData* item) {
    return GetExplanationOf(fish, item);
}
TextUtil::NameAndExplanation TextUtil::GetFishNameAndExplanation(const FishData& fish, const MasterDatas& masterDatas) {
    // A fish has the same id as its item, so no separate reference is needed.
    const ItemData* item = masterDatas.masterItemData->GetById(fish.id);
    return {GetFishName(fish, item), GetFishExplanation(fish, item)};
}

std::string TextUtil::GetRideCharacterName(const RideCharacterData& ride, const RideOpenLookData* openLook) {
    return GetNameOf(ride, openLook);
}
std::string TextUtil::GetRideCharacterName(const RideCharacterData& ride, const MasterDatas& masterDatas) {
    return GetRideCharacterName(ride, masterDatas.masterRideOpenLookData->GetById(ride.openLookId));
}
std::string TextUtil::GetRideCharacterExplanation(const RideCharacterData& ride, const RideOpenLookData* openLook) {
    return GetExplanationOf(ride, openLook);
}
TextUtil::NameAndExplanation TextUtil::GetRideCharacterNameAndExplanation(const RideCharacterData& ride,
                                                                          const MasterDatas& masterDatas) {
    // The look is found through openLookId, not through the ride's own id as with fish.
    const RideOpenLookData* openLook = masterDatas.masterRideOpenLookData->GetById(ride.openLookId);
    return {GetRideCharacterName(ride, openLook), GetRideCharacterExplanation(ride, openLook)};
}

std::string TextUtil::GetPlaceName(std::int32_t nameId, std::int32_t floor, const Message& placeNameMessage) {
    const std::string& name = placeNameMessage.GetMessage(nameId);
    // Floor 0 means that the place has no floor, and the name is returned as it is. Otherwise the
    // name itself is the template that receives the number.
    return floor == 0 ? name : Replace(name, std::to_string(floor));
}
std::string TextUtil::GetPlaceName(const MapData& map, const Message& placeNameMessage) {
    return GetPlaceName(map.nameId, map.floor, placeNameMessage);
}

// The list is never empty: a core without passives gets one entry that says so. An ability counts
// only if its id isn't 0 and it has at least one effect.
std::vector<std::string> TextUtil::GetCorePassiveNames(const ItemData& core, std::int32_t buildupValue,
                                                       const FieldMessageResource& message,
                                                       const MasterDatas& masterDatas) {
    using No = EquipSlotMenuMsgNo;
    std::vector<std::string> names;
    const std::int32_t abilityId = CharacterStatusUtil::GetCoreAbilityId(core, buildupValue, masterDatas);
    const std::size_t effectCount = masterDatas.masterAbilityEffectData->GetListById(abilityId).size();
    if (abilityId != 0 && effectCount > 0) {
        if (const EquipPassiveData* passive = masterDatas.masterEquipPassiveData->GetById(abilityId)) {
            names = passive->names;
            // Names beyond the number of effects are dropped: 4 names with 2 effects leave 2. The
            // minimum prevents the list from growing and gaining blank entries.
            names.resize(std::min(names.size(), effectCount));
            // Blank names must be removed after the cut, since they count as positions. With 2
            // effects, "A", "", "C" gives only "A"; in the reverse order, "C" would move up and be
            // shown.
            std::erase(names, "");
        } else {
            // The ability has effects but no record with names, so a general text stands in for
            // them.
            names.push_back(message.equipSlotMenuMessage.GetMessage(No::EQUIP_SLOT_MENU_MSG_SET_CORE_EQUIP_PASSIVE));
        }
    }
    // Also reached when a passive was found but its remaining names were all blank.
    if (names.empty())
        names.push_back(message.equipSlotMenuMessage.GetMessage(No::EQUIP_SLOT_MENU_MSG_SET_CORE_NO_PASSIVE));
    return names;
}

std::string TextUtil::GetCorePassiveName(const ItemData& core, std::int32_t buildupValue,
                                         const FieldMessageResource& message, const MasterDatas& masterDatas) {
    std::string lines;
    // The line break goes before each name except the first, so the text doesn't end with one.
    for (const std::string& name : GetCorePassiveNames(core, buildupValue, message, masterDatas))
        lines += (lines.empty() ? "" : "\n") + name;
    return lines;
}

std::string TextUtil::GetCorePassiveName(const UniqueItemData* core, const FieldMessageResource& message,
                                         const MasterDatas& masterDatas) {
    // An empty slot and a core without item data are treated alike. If `item` isn't null, `core`
    // isn't either, which the access to its buildup below relies on.
    const ItemData* item = core ? core->GetItemData(masterDatas) : nullptr;
    if (!item)
        return message.equipSlotMenuMessage.GetMessage(EquipSlotMenuMsgNo::EQUIP_SLOT_MENU_MSG_SET_CORE_NO_PASSIVE);
    return GetCorePassiveName(*item, core->buildup, message, masterDatas);
}

} // namespace game
