/*
 * Previews a dye by writing its colour into the equipped item itself and reloading the model.
 * Opening the menu remembers the old colour, selecting a row in the list previews another, and
 * deselecting or closing restores the old one. Using a dye opens a trade window, which Update
 * polls; agreement sends the use and the new colour together, and the inventory update then
 * confirms or reverts them. _dyeingItemData without a trade window means that the server's answer
 * is pending.
 */
#include "menus/equip/StatusMenuDyeing.h"

#include "character/runtime/Character.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterColorPaletteData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UpdateAvatarUtil.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "field/MapManager.h"
#include "menus/equip/UIEquipStatusMenu.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuMain.h"
#include "menus/status/StatusMenuUI.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/popup/UIFieldTrade.h"

#include <utility>

namespace game {

// This may run after the menu and its model have been destroyed, so it only restores the item.
StatusMenuDyeing::~StatusMenuDyeing() {
    // CloseTrade isn't used here, because it would call into the menu.
    if (_uiTradeMenu)
        _uiTradeMenu->setDestroyImmediately();
    if (IsOpen())
        RestoreItem();
}

void StatusMenuDyeing::OpenDyeingMenu(std::shared_ptr<UniqueItemData> item, std::int32_t subColorIndex) {
    using Pushed = LegacyUIItemList::PushedButtonType;
    const FieldContext& field = _menuMain.GetContext().fieldContext;
    StatusMenuUI& ui = _menuMain.GetUI();
    _item = std::move(item);
    _dyeingIndex = static_cast<std::size_t>(subColorIndex);
    // Both values have to be saved before the first preview, which overwrites the colour and sets
    // the customized flag.
    _prevDyeingColor = _item->dyeingColors[_dyeingIndex];
    _wasCustomized = _item->IsCustomize();
    // The list is created on first use and kept by the menu's UI, so later openings reuse it along
    // with its callbacks.
    if (!ui.uiDyeingItemList) {
        ui.uiDyeingItemList =
            std::make_unique<LegacyUIItemList>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_BACKINFO),
                                               *field.messageResource, *field.masterDatas, *field.uiCreator);
        LegacyUIItemList& list = *ui.uiDyeingItemList;
        list.SetAnchor(RectTransformAnchor::Bottom | RectTransformAnchor::Right);
        list.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
        list.SetSelectable(true);
        list.SetBackButtonActive(true);
        list.pointerUpSelectedCallBack = [this](const UIItemListData& row, bool) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            ChangeDyeingColor(GetColor(*row.masterData));
        };
        list.pointerUpDeselectionCallBack = [this](const UIItemListData&, bool isOtherSelected) {
            // If another row has been selected instead, that row's own callback sets the colour,
            // so there is nothing to restore.
            if (isOtherSelected)
                return;
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
            RestoreDyeing();
        };
        list.pointerUpCallBack = [this](const UIItemListData& row, Pushed button) {
            if (button == Pushed::Use)
                AskForUse(row.uniqueData);
        };
        ui.LocateObjects();
    }
    UpdateItemList();
    ui.uiDyeingItemList->StartOpenAnimation();
    ui.uiEquipStatusMenu->SetActive(false);
}

void StatusMenuDyeing::UpdateItemList() {
    const FieldContext& field = _menuMain.GetContext().fieldContext;
    _menuMain.GetUI().uiDyeingItemList->UpdateItemList(LegacyUIItemList::ListType::DyeingItem, *field.saveData,
                                                       field.userData->inventory, *field.gameConfigData,
                                                       field.mapManager->mapId);
}

void StatusMenuDyeing::Close() {
    if (!IsOpen())
        return;
    CloseTrade();
    // Needs _item, so it comes before the reset. After a successful use _prevDyeingColor is
    // already the new colour, so nothing is undone.
    RestoreDyeing();
    _item = nullptr;
    _menuMain.GetUI().uiDyeingItemList->StartCloseAnimation();
    _menuMain.GetUI().uiEquipStatusMenu->SetActive(true);
}

void StatusMenuDyeing::Update() {
    LegacyUIItemList& list = *_menuMain.GetUI().uiDyeingItemList;
    // While the trade window is open, the list below gets no updates and its close button isn't
    // checked.
    if (_uiTradeMenu) {
        const UIFieldTrade::BUTTON_RESULT answer = _uiTradeMenu->getResult();
        if (answer == UIFieldTrade::NONE)
            return;
        CloseTrade();
        if (answer == UIFieldTrade::NO) {
            _dyeingItemData = nullptr;
            return;
        }
        const StatusMenuContext& context = _menuMain.GetContext();
        // The item may not be showing this dye at the moment, and SendCustomize below sends
        // whatever colour _item holds.
        ChangeDyeingColor(GetColor(*context.GetItemData(_dyeingItemData.get())));
        context.fieldContext.sendBuffer->SendItemUseInventoryForStatus(context.fieldContext.saveData->GetLeader().id,
                                                                       _dyeingItemData->uniqueId);
        // Send the new colour without waiting for the server's response, as the connection may be lost before it
        // arrives.
        context.fieldContext.sendBuffer->SendCustomize(*_item);
        // When a red item is dyed blue, _prevDyeingColor becomes blue and _colorBeforeUse red.
        // Closing the menu now keeps blue, and a failed use can still go back to red.
        _colorBeforeUse = std::exchange(_prevDyeingColor, _item->dyeingColors[_dyeingIndex]);
        _wasCustomized = true;
        // _dyeingItemData stays set, which is how OnRecvInventoryUpdateEvent recognizes that an
        // answer is due.
        return _menuMain.StartWaiting();
    }
    if (!list.IsAnimation() && list.GetPushedFlagCloseButton()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        return Close();
    }
    list.Update();
}

// The item being dyed, the selected dye, or rows of the list may no longer exist.
void StatusMenuDyeing::OnChangedPossessions() {
    if (!IsOpen())
        return;
    const StatusMenuContext& context = _menuMain.GetContext();
    // Compares the objects, not just their IDs. If the inventory now holds a different object
    // under the same ID, further previews would change an item that is no longer in use.
    if (context.FindItem(_item->uniqueId, static_cast<EquipsIndex>(context.selectPartsIndex)) != _item)
        return Close();
    if (_uiTradeMenu && !context.fieldContext.userData->inventory.bag.GetItemData(_dyeingItemData->uniqueId)) {
        CloseTrade();
        _dyeingItemData = nullptr;
    }
    // The preview is kept while a dye is being offered or used, and withdrawn otherwise.
    if (!_dyeingItemData)
        RestoreDyeing();
    UpdateItemList();
}

// Changing the item's colour

engine::Color32 StatusMenuDyeing::GetColor(const ItemData& dye) const {
    const StatusMenuContext& context = _menuMain.GetContext();
    const MasterDatas& tables = *context.fieldContext.masterDatas;
    // A dye whose first effect has no palette entry doesn't add a colour of its own, but brings
    // back the item's original one for this index. The dye must have at least one effect.
    if (const auto* const palette = tables.masterColorPaletteData->GetById(dye.itemEffects[0].value1))
        return palette->color;
    const ItemData& master = *context.GetItemData(_item.get()); // has the item's original colours
    const std::int32_t colorId =
        UpdateAvatarUtil::GetAvatarColorId(master, master.GetEquipDisplayId(context.currentCharacter->GetGender()),
                                           tables, static_cast<std::int32_t>(_dyeingIndex));
    const auto* const palette = tables.masterColorPaletteData->GetById(colorId);
    // Without a palette entry for the original colour either, the result is white with zero alpha.
    return palette ? palette->color : engine::Color32(255, 255, 255, 0);
}

void StatusMenuDyeing::ChangeDyeingColor(engine::Color32 color) {
    // This changes the real item and not a copy, so each preview has to end in a purchase or in
    // RestoreItem.
    _item->dyeingColors[_dyeingIndex] = color;
    _item->SetCustomize(true);
    _menuMain.LoadModel();
}

void StatusMenuDyeing::RestoreDyeing() {
    // Skips the model reload if the item already has the colour to go back to.
    if (!IsOpen() || _item->dyeingColors[_dyeingIndex] == _prevDyeingColor)
        return;
    RestoreItem();
    _menuMain.LoadModel();
}

void StatusMenuDyeing::RestoreItem() {
    _item->dyeingColors[_dyeingIndex] = _prevDyeingColor;
    _item->SetCustomize(_wasCustomized);
}

// Using a dye

void StatusMenuDyeing::AskForUse(std::shared_ptr<UniqueItemData> dye) {
    const FieldContext& field = _menuMain.GetContext().fieldContext;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Compares with the remembered colour, since _item itself may already show this dye as a
    // preview.
    if (GetColor(*_menuMain.GetContext().GetItemData(dye.get())) == _prevDyeingColor) // don't waste the dye
        return Close();
    _dyeingItemData = std::move(dye);
    TradeData cost;
    cost.items.push_back(std::make_shared<UniqueItemData>());
    cost.items[0]->itemId = _dyeingItemData->itemId;
    cost.items[0]->stack = 1;
    _uiTradeMenu = std::make_shared<UIFieldTrade>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
                                                  *field.messageResource, *field.masterDatas);
    _uiTradeMenu->setEnableAlertBack(true);
    UIGlobal::uiManager->instantiateAndAdd(_uiTradeMenu);
    const TradeData nothing;
    _uiTradeMenu->setTradeData(TradeType::ItemUse, &nothing, &cost);
    // Control stays off until CloseTrade, so the window must not be removed in another way while
    // the menu lives.
    _menuMain.SetEnableControl(false);
}

void StatusMenuDyeing::CloseTrade() {
    // Lets Close call this whether or not a window is open, without switching control back on
    // needlessly.
    if (!_uiTradeMenu)
        return;
    std::exchange(_uiTradeMenu, nullptr)->setDestroy();
    _menuMain.SetEnableControl(true);
}

void StatusMenuDyeing::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    // Only an update that arrives after the player has agreed can be the answer. Others leave the
    // dye and the waiting state alone.
    if (!_dyeingItemData || _uiTradeMenu)
        return;
    _dyeingItemData = nullptr;
    _menuMain.EndWaiting();
    // The menu may have closed during the wait, so the waiting state is ended before this check.
    if (!IsOpen())
        return;
    if (event.responseCode == InventoryUpdateResponseCode::Success)
        return Close();
    // The new colour was sent along with the use, so after a failure the old one has to be sent as
    // well. In the red and blue example, the server gets red again while _item stays blue until
    // the preview is restored.
    _prevDyeingColor = _colorBeforeUse;
    UniqueItemData undyed = *_item; // _item itself keeps showing the previewed dye
    undyed.dyeingColors[_dyeingIndex] = _prevDyeingColor;
    _menuMain.GetContext().fieldContext.sendBuffer->SendCustomize(undyed);
}

} // namespace game
