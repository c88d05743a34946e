/*
 * Replaces the furniture of the room with that of a blueprint item from the bag. InitializeState
 * counts the objects that the player can use and lists the blueprints that fit the room size. When
 * another blueprint is selected, Update starts loading its file; once that is ready, ReadPlan
 * fills _plan and ShowNeeds compares it with the counts. Deciding turns _plan into one edit
 * command through ApplyRoomBlueprint.
 */
#include "field/housing/edit/state/HousingEditStateBlueprintMenu.h"

#include "core/asset/IResource.h"
#include "core/const/CommandEffectType.h"
#include "core/stream/ByteArrayInputStream.h"
#include "data/master/MasterDatas.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/housing/MasterHousingRoomBlueprintData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "data/rules/housing/HousingUtility.h"
#include "engine/assets/TextAsset.h"
#include "field/FieldContext.h"
#include "field/housing/edit/HousingGeneralParameter.h"
#include "menus/housing/edit/LegacyUIHousingEditBlueprintMenu.h"
#include "menus/housing/edit/LegacyUIHousingMenu.h"
#include "platform/math/MathHelper.h"
#include "ui/widgets/LegacyUIUtil.h"

#include <algorithm>
#include <utility>

namespace game {

LegacyUIHousingEditBlueprintMenu& HousingEditStateBlueprintMenu::GetMenu() const {
    return *_generalParameter.housingMenu->blueprintMenu;
}

void HousingEditStateBlueprintMenu::InitializeState() {
    _stateOwner.SetControl(HousingStateManager::Control::None);
    // Objects in stock and objects standing in the room count alike, because applying a blueprint
    // removes the latter first. With 2 chairs in stock and 3 in the room, 5 are usable. An item ID
    // that is new to the map starts at 0.
    for (const HousingBlockItemData& stock : _generalParameter.aHousingInventoryItem) {
        std::int32_t& usable = _usableItems[stock.masterItemData->id];
        usable = MathHelper::SafeAdd(usable, stock.stack);
    }
    for (const auto& [number, block] : _generalParameter.dicBlockInstance) {
        std::int32_t& usable = _usableItems[block->GetMasterData().itemMstId];
        usable = MathHelper::SafeAdd(usable, 1);
    }

    const FieldContext& context = _generalParameter.fieldContext;
    const MasterDatas& tables = *context.masterDatas;
    std::vector<UIRoomBlueprintItemData> rows;
    for (const auto& item : context.userData->inventory.bag.items) {
        const ItemData* const row = tables.masterItemData->GetById(item->itemId);
        // Only the first effect of an item is checked. Its value1 is the blueprint ID, which is
        // looked up together with the room size, so a blueprint without a version for this size
        // isn't listed.
        if (!row || row->itemEffects[0].type != CommandEffectType::HousingRoomBlueprint)
            continue;
        if (const HousingRoomBlueprintElem* const plan = tables.masterHousingRoomBlueprintData->GetByIdWithSizeFlag(
                row->itemEffects[0].value1, _generalParameter.housingData.roomSize))
            rows.push_back({row, LegacyUIUtil::GetItemIcon(*row, tables), plan->filename});
    }
    GetMenu().Open(std::move(rows));
}

void HousingEditStateBlueprintMenu::FinishState() { GetMenu().Close(); }

void HousingEditStateBlueprintMenu::Update() {
    GetMenu().Update();
    // The filename is compared with the last one so that a selection that stays the same doesn't
    // load its file in every update. Selecting another blueprint replaces _loading, and the result
    // of a load that is still running is then not read.
    if (const UIRoomBlueprintItemData* const plan = GetMenu().GetSelected(); plan && plan->filename != _filename) {
        _filename = plan->filename;
        _loading = _files.startLoading(_filename + ".bin");
    }
    if (_loading && _loading->IsReady()) {
        ReadPlan();
        ShowNeeds();
    }
    if (GetMenu().GetPushedCancel()) {
        ChangeState(EditStateId::Idle, SoundConstant::SE_UI_SCREEN_CANCEL);
    } else if (GetMenu().GetPushedDecide()) {
        ApplyRoomBlueprint();
        ChangeState(EditStateId::Idle);
    }
}

void HousingEditStateBlueprintMenu::ReadPlan() {
    // Resetting _loading makes Update process each loaded file just once.
    const std::shared_ptr<engine::Asset> asset = std::exchange(_loading, nullptr)->GetResource();
    const auto* const file = dynamic_cast<const engine::TextAsset*>(asset.get());
    const HousingRoomSizeFlag roomSize = _generalParameter.housingData.roomSize;
    // Cleared before reading, so the plan stays empty if the resource isn't a TextAsset or if Read
    // throws.
    _plan.clear();
    try {
        if (file)
            _plan = HousingRoomBlueprint::Read(file->bytes, roomSize);
    } catch (const OutOfRangeError&) { // discard the whole blueprint if its file is truncated
    }
    const MasterHousingObjectData& objects = *_generalParameter.fieldContext.masterDatas->masterHousingObjectData;
    // Drops objects that have no master data, and those that would reach beyond the room once
    // their shape is rotated. ShowNeeds relies on this: it uses the master data row of each
    // remaining object without a null check.
    std::erase_if(_plan, [&](const HousingEditObjectData& object) {
        const HousingObjectData* const row = objects.GetById(object.objId);
        return !row ||
               !HousingUtility::IsInGrid(object.gridPos, HousingUtility::RotationShape(row->shapeData, object.rotY),
                                         HousingGridPosition(roomSize));
    });
}

void HousingEditStateBlueprintMenu::ShowNeeds() {
    const MasterDatas& tables = *_generalParameter.fieldContext.masterDatas;
    std::map<std::int32_t, std::int32_t> needs; // required number of objects, by item ID
    for (const HousingEditObjectData& object : _plan)
        if (!HousingUtility::IsWarpPointObject(object.objId))
            ++needs[tables.masterHousingObjectData->GetById(object.objId)->itemMstId];
    UINpcShopItemData list;
    // A plan that is empty or consists only of portals can't be applied. Otherwise a single
    // shortage is enough to refuse it: 4 needed and 5 usable is fine, but 2 needed and 1 usable
    // makes canDecide false for good.
    bool canDecide = !needs.empty();
    for (const auto& [id, count] : needs) {
        const std::int32_t usable = _usableItems[id];
        // The three lists belong together by index, so each pass must add one entry to all of
        // them.
        list.costItemDatas.push_back(tables.masterItemData->GetById(id));
        list.costItemNums.push_back(count);
        list.costExistItemNums.push_back(usable);
        canDecide = canDecide && usable >= count;
    }
    GetMenu().SetNeeds(list, canDecide);
}

// Portals are only moved; those that the blueprint doesn't contain go to the middle of their wall. All other objects
// are replaced by those of the blueprint.
void HousingEditStateBlueprintMenu::ApplyRoomBlueprint() {
    HousingEditCommand command;
    for (const auto& [number, block] : _generalParameter.dicBlockInstance) {
        const HousingEditObjectData before = _generalParameter.Export(number);
        if (!HousingUtility::IsWarpPointObject(before.objId)) {
            command.Remove(number, before);
            continue;
        }
        HousingEditObjectData after = before;
        // Start from the default place of the portal; it remains if the search below finds no
        // entry with the same object ID.
        after.rotY = HousingUtility::GetPortalRotation(before.objId);
        after.gridPos = HousingUtility::GetDefaultPortalPlace(before.objId, block->GetMasterData().shapeData,
                                                              _generalParameter.editChecker.GetGridLength());
        if (const auto place = std::ranges::find(_plan, before.objId, &HousingEditObjectData::objId);
            place != _plan.end()) {
            after.gridPos = place->gridPos;
            after.rotY = place->rotY;
        }
        command.Change(number, before, after);
    }
    // Each new object takes the next value of blockCounter as its number. Portals are skipped,
    // since the loop above has already moved the existing ones.
    for (const HousingEditObjectData& object : _plan)
        if (!HousingUtility::IsWarpPointObject(object.objId))
            command.Add(_generalParameter.blockCounter++, object);
    _generalParameter.InvokeCommand(std::move(command));
}

} // namespace game
