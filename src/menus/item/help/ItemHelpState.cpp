/*
 * Runs the help window for an item, a skill or a ride. Each start method fills the list and opens
 * the window at once, and Update then drives it until the close button is pushed. The additional
 * help data is loaded in the background on the first Start, and TakeLoaded redraws the current
 * item when it is ready.
 */
#include "menus/item/help/ItemHelpState.h"

#include "core/asset/IResource.h"
#include "core/const/SoundConstant.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "field/FieldContext.h"
#include "menus/item/help/ItemHelpUI.h"

#include <utility>

namespace game {

ItemHelpState::ItemHelpState(const FieldContext& fieldContext, ItemHelpUI& menuUI)
    : _fieldContext(fieldContext), _menuUI(menuUI) {}

ItemHelpState::~ItemHelpState() { ResourceManager::UnloadImmidiate(_itemHelpRes); }

void ItemHelpState::Start(std::int32_t itemId) {
    _menuUI.uiItemHelpItemList.pointerUpCallBack = [this](const ItemData& item) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        ShowItem(item.id);
    };
    // Loads once: _itemHelpRes is set while loading, _hasList afterwards.
    if (!_hasList && !_itemHelpRes)
        _itemHelpRes = ResourceManager::Load("system/item_help.bin");
    ShowItem(itemId);
    Open();
}

void ItemHelpState::StartForSkill(const SkillData& skill) {
    // Forgets the last item, so that a load finishing later doesn't replace the skill's list with
    // it.
    _itemId = 0;
    _menuUI.uiItemHelpItemList.UpdateItemListForSkill(skill);
    Open();
}
void ItemHelpState::StartForRide(const RideCharacterData& ride) {
    _itemId = 0;
    _menuUI.uiItemHelpItemList.UpdateItemListForRide(ride, *_fieldContext.masterDatas);
    Open();
}

void ItemHelpState::ShowItem(std::int32_t itemId) {
    _itemId = itemId;
    if (const ItemData* const item = _fieldContext.masterDatas->masterItemData->GetById(itemId))
        _menuUI.uiItemHelpItemList.UpdateItemList(*item, _itemHelpDataList, *_fieldContext.masterDatas);
}

void ItemHelpState::Open() {
    _menuUI.uiItemHelpItemList.StartOpenAnimation();
    _isOpen = true;
}

void ItemHelpState::TakeLoaded() {
    if (!_itemHelpRes || !_itemHelpRes->IsReady())
        return;
    _itemHelpDataList.Load(_itemHelpRes->GetResource().get());
    _hasList = true;
    // The list has been read by now, so the resource can go. The null pointer makes later calls
    // return early.
    ResourceManager::UnloadImmidiate(std::exchange(_itemHelpRes, nullptr));
    // Repeats the display, as the first one had no help data yet.
    ShowItem(_itemId);
}

void ItemHelpState::Update() {
    if (!_isOpen)
        return;
    // Runs only while the window is open; a load that finishes after closing is picked up at the
    // next opening.
    TakeLoaded();
    if (_menuUI.uiItemHelpItemList.GetPushedFlagCloseButton()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        _isOpen = false;
    } else {
        _menuUI.uiItemHelpItemList.Update();
    }
}

} // namespace game
