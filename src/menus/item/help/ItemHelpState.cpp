#include "menus/item/help/ItemHelpState.h"

#include "core/asset/IResource.h"
#include "core/const/SoundConstant.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "field/FieldContext.h"
#include "menus/item/help/ItemHelpUI.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"

#include <utility>

namespace game {

ItemHelpState::ItemHelpState(const FieldContext& fieldContext, ItemHelpUI& menuUI)
    : _fieldContext(fieldContext), _menuUI(menuUI) {}

ItemHelpState::~ItemHelpState() {
    if (!_itemHelpRes)
        return;
    _fieldContext.connectingIcon->Hide();
    ResourceManager::UnloadImmidiate(_itemHelpRes);
}

void ItemHelpState::Start(std::int32_t itemId) {
    _itemId = itemId;
    _menuUI.uiItemHelpItemList.pointerUpCallBack = [this](const ItemData& item) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        _menuUI.uiItemHelpItemList.UpdateItemList(item, *_itemHelpDataList, *_fieldContext.masterDatas);
    };
    if (_itemHelpDataList)
        return OnFinishLoadingForItemHelp();
    if (!_itemHelpRes)
        _itemHelpRes = ResourceManager::Load("system/item_help.bin");
    _fieldContext.connectingIcon->Show();
    _state = StateId::Load;
}

void ItemHelpState::StartForSkill(const SkillData& skill) {
    _menuUI.uiItemHelpItemList.UpdateItemListForSkill(skill);
    Open();
}
void ItemHelpState::StartForRide(const RideCharacterData& ride) {
    _menuUI.uiItemHelpItemList.UpdateItemListForRide(ride, *_fieldContext.masterDatas);
    Open();
}

void ItemHelpState::OnFinishLoadingForItemHelp() {
    if (const ItemData* const item = _fieldContext.masterDatas->masterItemData->GetById(_itemId))
        _menuUI.uiItemHelpItemList.UpdateItemList(*item, *_itemHelpDataList, *_fieldContext.masterDatas);
    Open();
}

void ItemHelpState::Open() {
    _menuUI.uiItemHelpItemList.StartOpenAnimation();
    _state = StateId::Update;
}

void ItemHelpState::Update() {
    if (_state == StateId::Load && _itemHelpRes->IsReady()) {
        _itemHelpDataList.emplace().Load(_itemHelpRes->GetResource().get());
        ResourceManager::UnloadImmidiate(std::exchange(_itemHelpRes, nullptr));
        _fieldContext.connectingIcon->Hide();
        OnFinishLoadingForItemHelp();
    } else if (_state == StateId::Update && _menuUI.uiItemHelpItemList.GetPushedFlagCloseButton()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        _state = StateId::Null;
    } else if (_state == StateId::Update) {
        _menuUI.uiItemHelpItemList.Update();
    }
}

} // namespace game
