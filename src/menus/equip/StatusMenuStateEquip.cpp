/*
 * Runs the page that lists the items for a slot, previews the selected one and equips it, for both
 * normal and cosmetic equipment. Choosing a slot fills the list, and selecting a row passes
 * through TryOn to the stats and the model; the equip button ends the preview before it changes
 * anything. Update polls the buttons in order of priority, with dyeing and the popups ahead of the
 * rest. Server events refresh the panels, or complete a wardrobe or lock request. Equipment
 * templates replace the item list while `_templates` is set.
 */
#include "menus/equip/StatusMenuStateEquip.h"

#include "character/runtime/Character.h"
#include "core/const/ConfigTypes.h"
#include "core/const/NetworkVersionConstant.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/player/status/CharacterStatus.h"
#include "data/player/status/CharacterStatusUtil.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "field/director/FieldSceneDirector.h"
#include "field/tutorial/AvatarTutorialFieldMain.h"
#include "menus/equip/StatusMenuEquipment.h"
#include "menus/equip/UIEquipItemListWindow.h"
#include "menus/equip/UIEquipPartsMenu.h"
#include "menus/equip/UIEquipStatusMenu.h"
#include "menus/equip/UIEquipSubEquipMenu.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuMain.h"
#include "menus/status/StatusMenuUI.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/InventoryMessages.h"
#include "ui/menuwidgets/itemlist/LegacyUIItemList.h"
#include "ui/menuwidgets/sortfilter/LegacyUISortFilterItem.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UICanvasManager.h"

#include <utility>

namespace game {
namespace {

using EquipText = StatusMenuMsgNo;

constexpr EquipsIndex taughtPart = EquipsIndex::Accessory1; // the slot used in the tutorial

} // namespace

StatusMenuStateEquip::StatusMenuStateEquip(StatusMenuMain& menu)
    : StatusMenuState(menu),
      _dyeing(menu),
      _equipTemplates(menu, StatusMenuTemplate::Kind::Equip),
      _avatarTemplates(menu, StatusMenuTemplate::Kind::Avatar) {
    // The callback refreshes the slots and the stats after a template has changed the equipment.
    for (StatusMenuTemplate* const templates : {&_equipTemplates, &_avatarTemplates})
        templates->wornCallBack = [this] {
            ShowEquipped();
            _menuUi.uiEquipStatusMenu->CreateStatus();
        };
}

// The same class serves both pages. The answer is read from the menu each time, so it follows the
// menu's current page.
bool StatusMenuStateEquip::IsAvatar() const { return _menuMain.GetMenuType() == StatusMenuMain::MenuType::AvaterEquip; }
StatusMenuEquipment& StatusMenuStateEquip::GetEquipment() const { return _menuMain.GetEquipment(); }

void StatusMenuStateEquip::CreatePanels() {
    _menuUi.CreateEquipPanels();
    // The item list window stands for everything created below: once it exists, the panels and
    // their callbacks are kept for later visits.
    if (_menuUi.uiEquipItemListWindow)
        return;
    _menuUi.uiSubEquipMenu = std::make_unique<UIEquipSubEquipMenu>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU).getTransform(), _menuContext);
    _menuUi.uiSubEquipMenu->pointerUpButtonCallBack = [this](std::int32_t slot) { SelectSubSlot(slot); };
    _menuUi.uiEquipItemListWindow = std::make_unique<UIEquipItemListWindow>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_HALFFULLSCREEN_MENU).getTransform(), _menuContext);
    _menuUi.uiEquipItemListWindow->GetList().selectedCallBack = [this](const UIEquipListItemData* row) { TryOn(row); };
}

void StatusMenuStateEquip::Start() {
    CreatePanels();
    _menuUi.uiEquipStatusMenu->SetActive(true);
    _menuUi.uiEquipStatusMenu->SetNameOnly(false);
    _menuUi.uiEquipItemListWindow->SetActive(true);
    _menuUi.visibleHeadButton.SetActive(true);
    _menuUi.templateButton.SetActive(true);
    _menuUi.templateButton.SetText(_menuContext.GetText(IsAvatar() ? EquipText::AVATAR_TEMPLATE_OPEN_BUTTON
                                                                   : EquipText::EQUIP_TEMPLATE_OPEN_BUTTON));
    ShowHeadAvatar();
    ChangeCharacter();
}

void StatusMenuStateEquip::End() {
    _dyeing.Close();
    // CloseTemplates shows the item list again, so it must run before the list is hidden below.
    CloseTemplates();
    // The popups are null until they are first opened.
    for (const auto* const popup : {&_menuUi.uiItemFilterPopup, &_menuUi.uiItemSortPopup})
        if (*popup && (*popup)->IsOpen())
            (*popup)->Close();
    _menuUi.uiEquipPartsMenu->SetActive(false);
    _menuUi.uiSubEquipMenu->SetActive(false);
    _menuUi.uiEquipStatusMenu->SetActive(false);
    _menuUi.uiEquipItemListWindow->SetActive(false);
    _menuUi.visibleHeadButton.SetActive(false);
    _menuUi.templateButton.SetActive(false);
    _menuUi.ShowRuneButton(false);
}

void StatusMenuStateEquip::ChangeCharacter() {
    CloseTemplates();
    UIEquipItemListMenu& list = _menuUi.uiEquipItemListWindow->GetList();
    _menuUi.uiEquipItemListWindow->SetActive(true); // closes the item details, which may cover the list
    // The normal page has tabs for equipment and sub-equipment. The cosmetic page has the
    // inventory and, if the network version is late enough, the wardrobe.
    if (!IsAvatar())
        list.SetTabs(Tab::Normal, Tab::Sub);
    else if (_menuContext.IsNetworkVersionLater(NetworkVersionConstant::DresserVer))
        list.SetTabs(Tab::Avatar, Tab::Dresser);
    else
        list.SetTabs(Tab::Avatar, Tab::None);
    ShowHeadAvatar();
    // Also selects the first slot and fills the list, so the tabs must be set before.
    ChangeTab(IsAvatar() ? Tab::Avatar : Tab::Normal);
}

// Server changes while the menu is open are shown immediately, and removed items can no longer be selected.
void StatusMenuStateEquip::OnChangedPossessions() {
    _dyeing.OnChangedPossessions();
    ShowEquipped();
    // While templates are open, the item list stays as it is; UpdateTemplates calls this method
    // again after they close.
    if (_templates)
        _templates->OnChangedPossessions();
    else if (_menuUi.uiEquipItemListWindow->GetList().GetTabType() == Tab::Dresser)
        SendDresserItemListReq(); // a status change invalidates the loaded wardrobe list
    else
        UpdateItemList(true);
}

void StatusMenuStateEquip::ShowEquipped() {
    using Mode = UIEquipPartsMenu::MenuMode;
    // The panels read the character's own sets, and would otherwise show a previewed item as worn.
    GetEquipment().RestoreEquipData();
    _menuUi.uiEquipPartsMenu->SetData(IsAvatar() ? Mode::Avatar : Mode::Normal);
    _menuUi.uiSubEquipMenu->SetData();
    ShowRuneButton(); // a job change can also change the partner's rune
    // If slot 3 is selected and 2 slots remain, the last one, 1, is selected instead. With none
    // left the index becomes -1, which this check lets pass the next time.
    if (_menuContext.itemListEquipType != ItemEquipType::SubEquip ||
        _menuContext.selectPartsIndex < _menuUi.uiSubEquipMenu->GetSlotCount())
        return;
    _menuContext.selectPartsIndex = _menuUi.uiSubEquipMenu->GetSlotCount() - 1; // the selected slot no longer exists
    _menuUi.uiSubEquipMenu->SelectSlot(_menuContext.selectPartsIndex);
}

// Slots and tabs

void StatusMenuStateEquip::ChangeTab(Tab tab) {
    const bool isSub = tab == Tab::Sub;
    // Comes first, because the rune button and the item list depend on the selected set.
    GetEquipment().SelectSet(isSub        ? ItemEquipType::SubEquip
                             : IsAvatar() ? ItemEquipType::Avatar
                                          : ItemEquipType::Equip);
    SelectTab(tab);
    _menuUi.uiEquipPartsMenu->SetActive(!isSub);
    _menuUi.uiSubEquipMenu->SetActive(isSub);
    ShowEquipped();
    if (isSub) {
        // -1 stands for no slot, as the character may have no sub-equipment slots.
        const std::int32_t first = _menuUi.uiSubEquipMenu->GetSlotCount() > 0 ? 0 : -1;
        // Marks the slot in the panel; SelectSubSlot then stores it and lists its items.
        _menuUi.uiSubEquipMenu->SelectSlot(first);
        SelectSubSlot(first);
    } else {
        SelectParts(EquipsIndex::MainWeapon);
    }
}

void StatusMenuStateEquip::SelectTab(Tab tab) {
    UIEquipItemListMenu& list = _menuUi.uiEquipItemListWindow->GetList();
    list.SelectTab(tab);
    // The wardrobe is separate from the bag and the warehouse, so there is nothing to switch
    // between.
    list.SetChangeInventoryButtonActive(
        tab != Tab::Dresser &&
        _menuContext.IsNetworkVersionLater(NetworkVersionConstant::UserCourseStorageExtensionEquipVer));
    // The filter choices depend on the slot, so a filter from another slot must not stay active.
    list.SetFilterList({});
    list.ClearSelectedItem();
}

// Selects the tab, and lists its items for the selected slot.
void StatusMenuStateEquip::ListFrom(Tab tab) {
    SelectTab(tab);
    if (tab == Tab::Dresser)
        SendDresserItemListReq();
    else
        UpdateItemList(false);
}

// The rune button is only shown for the partner, since the player's own character can't equip runes.
void StatusMenuStateEquip::ShowRuneButton() {
    const std::int32_t partnerId = _menuContext.fieldContext.saveData->GetPartner().id;
    _menuUi.ShowRuneButton(_menuContext.itemListEquipType == ItemEquipType::Equip &&
                           _menuContext.GetCharacterData().id == partnerId &&
                           _menuContext.IsNetworkVersionLater(NetworkVersionConstant::RuneVer));
}

void StatusMenuStateEquip::SelectParts(EquipsIndex part) {
    CloseTemplates();
    _menuContext.selectPartsIndex = static_cast<std::int32_t>(part);
    _menuUi.uiEquipPartsMenu->SelectParts(part);
    const auto& worn = _menuUi.uiEquipPartsMenu->GetItem(part);
    // Keeps the open tab unless a case below needs another one. A worn cosmetic item that isn't
    // found in the inventory is taken to come from the wardrobe.
    Tab tab = _menuUi.uiEquipItemListWindow->GetList().GetTabType();
    if (_menuMain.GetTutorial())
        tab = Tab::Avatar;       // lists the inventory, which contains the tutorial's item
    else if (IsAvatar() && worn) // selects the tab with the equipped item, so that it can be unequipped
        tab = CharacterStatusUtil::GetEquipItem(worn->uniqueId, _menuContext.fieldContext.userData->inventory)
                  ? Tab::Avatar
                  : Tab::Dresser;
    ListFrom(tab);
    // Moves the tutorial on after the list is filled, as its next step points into the list.
    if (_menuMain.GetTutorial() && part == taughtPart)
        _menuMain.GetTutorial()->TransitionSelectItem();
}

// Unlike SelectParts, this keeps the filter, since OpenFilter offers the same choices for all
// sub-equipment slots.
void StatusMenuStateEquip::SelectSubSlot(std::int32_t slot) {
    CloseTemplates();
    _menuContext.selectPartsIndex = slot;
    _menuUi.uiEquipItemListWindow->GetList().ClearSelectedItem();
    UpdateItemList(false);
}

void StatusMenuStateEquip::ChangeInventory() {
    UIEquipItemListWindow& window = *_menuUi.uiEquipItemListWindow;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    window.SetTargetInventoryType(window.GetTargetInventoryType() == EquipInventoryType::Warehouse
                                      ? EquipInventoryType::Bag
                                      : EquipInventoryType::Warehouse);
    // The other storage has different rows, so the scroll position isn't kept.
    UpdateItemList(false);
}

// Per-frame update

void StatusMenuStateEquip::Update() {
    // Dyeing takes all input while it is open. It may close during its own update, so its state is
    // checked again.
    if (_dyeing.IsOpen()) {
        _dyeing.Update();
        if (!_dyeing.IsOpen())
            UpdateItemList(true); // shows the item's new colour
        return;
    }
    // An open popup blocks the rest of the page for this frame.
    if (UpdateSortFilter(_menuUi.uiItemFilterPopup.get(), false) ||
        UpdateSortFilter(_menuUi.uiItemSortPopup.get(), true))
        return;
    UIEquipItemListWindow& window = *_menuUi.uiEquipItemListWindow;
    UIEquipItemListMenu& list = window.GetList();
    // The widgets are updated before their pushed flags are read below.
    _menuUi.uiEquipPartsMenu->Update();
    _menuUi.uiSubEquipMenu->Update();
    _menuUi.uiEquipStatusMenu->Update();
    _menuUi.runeButton.Update();
    window.Update();
    // Buttons are ignored while the window is animated.
    if (window.IsAnimation())
        return;
    if (_menuMain.GetTutorial())
        return UpdateTaughtButtons();
    // From here on, the first pushed button wins and the others are skipped for this frame, so the
    // order of the checks is their priority.
    if (_menuUi.visibleHeadButton.GetPushedFlag())
        return ChangeHeadAvatarVisibleType();
    if (_menuUi.templateButton.GetPushedFlag())
        return ToggleTemplates();
    if (_menuUi.runeButton.IsActive() && _menuUi.runeButton.GetPushedFlag()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return _menuMain.TransitionRuneMenu();
    }
    if (window.IsDetailOpen())
        return UpdateDetails();
    // Checked before the templates, so that choosing a slot leaves them.
    if (const EquipsIndex part = _menuUi.uiEquipPartsMenu->GetPushedPart(); part != EquipsIndex::None) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return SelectParts(part);
    }
    if (_templates)
        return UpdateTemplates();
    // On the cosmetic page, both tabs fill the same set, so the slot is kept. On the normal page,
    // each tab edits its own set, and ChangeTab starts again at the first slot.
    if (const Tab tab = list.GetPushedTab(); tab != Tab::None) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return IsAvatar() ? ListFrom(tab) : ChangeTab(tab);
    }
    if (list.GetDetailButtonPushedFlag()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return window.OpenDetail();
    }
    if (const UIEquipListItemData* const row = list.GetSelectedData(); row && list.GetEquipButtonPushedFlag())
        return OnPointerUpEquipButton(*row);
    if (list.GetFilterButtonPushedFlag())
        return OpenFilter();
    if (list.GetSortButtonPushedFlag())
        return OpenSort();
    if (list.GetChangeInventoryButtonPushedFlag())
        ChangeInventory();
}

void StatusMenuStateEquip::UpdateDetails() {
    UIEquipItemListWindow& window = *_menuUi.uiEquipItemListWindow;
    UIEquipItemDetailsMenu& details = window.GetDetails();
    // A negative index means that no dyeing button was pushed.
    if (const std::int32_t color = details.GetPushedDyeingIndex(); color >= 0) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return _dyeing.OpenDyeingMenu(details.GetSelectedData().uniqueData, color);
    }
    if (details.GetEquipButtonPushedFlag())
        return OnPointerUpEquipButton(details.GetSelectedData());
    if (details.GetOptionButtonPushedFlag()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return _menuMain.SelectMenu(StatusMenuMain::MenuType::Adjust);
    }
    if (details.GetItemLockedButtonPushedFlag())
        return OnPointerUpItemLockedButton(details.GetSelectedData().uniqueData);
    if (details.GetCloseButtonPushedFlag()) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_CANCEL);
        window.CloseDetail();
    }
}

// Equipment templates

StatusMenuTemplate& StatusMenuStateEquip::GetTemplates() {
    // Before AvatarTemplateVer, the cosmetic page uses the templates of the normal equipment as
    // well.
    return IsAvatar() && _menuContext.IsNetworkVersionLater(NetworkVersionConstant::AvatarTemplateVer)
               ? _avatarTemplates
               : _equipTemplates;
}

void StatusMenuStateEquip::ToggleTemplates() {
    SoundManager::PlaySE(_templates ? SoundConstant::SE_UI_SCREEN_CANCEL : SoundConstant::SE_UI_SCREEN_OK);
    // This only starts the closing. `_templates` stays set until UpdateTemplates finds them
    // finished and cleans up.
    if (_templates)
        return _templates->Close();
    // Templates start from the actual equipment, so a preview is removed from the sets, the stats
    // and the model.
    GetEquipment().RestoreEquipData();
    GetEquipment().CalculateParameter();
    _menuMain.LoadModel();
    _menuUi.uiEquipItemListWindow->SetActive(false);
    _templates = &GetTemplates();
    _templates->Open();
}

void StatusMenuStateEquip::CloseTemplates() {
    if (!_templates)
        return;
    // Cleared before Close runs, so that whatever Close calls already finds the templates closed.
    std::exchange(_templates, nullptr)->Close();
    _menuUi.uiEquipItemListWindow->SetActive(true);
}

void StatusMenuStateEquip::UpdateTemplates() {
    if (!_templates->IsFinished())
        return _templates->Update();
    CloseTemplates();
    OnChangedPossessions(); // shows changes that arrived while the templates were listed
}

// Equipping items

void StatusMenuStateEquip::UpdateItemList(bool keepsScrollPosition) {
    GetEquipment().RestoreEquipData(); // the list shows the actual equipment
    _menuUi.uiEquipItemListWindow->UpdateList(keepsScrollPosition);
}

void StatusMenuStateEquip::TryOn(const UIEquipListItemData* row) {
    // CreateStatus runs with the stats of the actual equipment, and UpdateStatus with those of the
    // preview. The order matters, since both results are calculated into the same status.
    GetEquipment().RestoreEquipData();
    GetEquipment().CalculateParameter();
    _menuUi.uiEquipStatusMenu->CreateStatus();
    _menuUi.uiEquipStatusMenu->SetEquipItemName(row ? row->masterData->name : "");
    // Without a row, this only ends the preview; the model is still reloaded to show the actual
    // equipment.
    if (row) {
        GetEquipment().TryOn(*row->uniqueData);
        GetEquipment().CalculateParameter();
        _menuUi.uiEquipStatusMenu->UpdateStatus();
    }
    _menuMain.LoadModel();
}

// `row` is copied, because the prompt is answered later and the list may have been rebuilt by
// then.
void StatusMenuStateEquip::OnPointerUpEquipButton(UIEquipListItemData row) {
    using Type = UIEquipListItemData::EquipType;
    // The same button unequips an item that the character already wears.
    const bool attach = row.equipType != Type::My;
    SoundManager::PlaySE(attach ? SoundConstant::SE_UI_SCREEN_OK : SoundConstant::SE_UI_SCREEN_CANCEL);
    // IsRemoveAvatarWeapon reads the current sets, and must not judge by a previewed item.
    GetEquipment().RestoreEquipData();
    const bool losesAvatarWeapon =
        _menuContext.itemListEquipType == ItemEquipType::Equip &&
        GetEquipment().IsRemoveAvatarWeapon(attach ? row.masterData : nullptr, _menuContext.GetCharacterData().id,
                                            static_cast<EquipsIndex>(_menuContext.selectPartsIndex));
    // No prompt is needed if nobody else has the item and no cosmetic weapon is lost.
    if (row.equipType != Type::Other && !losesAvatarWeapon)
        return ChangeEquip(row, attach);
    const std::string text = row.equipType == Type::Other
                                 ? GetOverwriteText(row, losesAvatarWeapon)
                                 : _menuContext.GetText(attach ? EquipText::STATUS_MENU_MSG_ALERT_EQUIP_WEAPON
                                                               : EquipText::STATUS_MENU_MSG_ALERT_REMOVE_WEAPON);
    _menuMain.ShowConfirm(_menuContext.GetText(EquipText::STATUS_MENU_MSG_ALERT_CANT_EQUIP_TITLE), text,
                          [this, row, attach](bool yes) {
                              if (yes)
                                  ChangeEquip(row, attach);
                              else
                                  UpdateItemList(true);
                          });
}

// Returns a warning that another character has the item equipped. It also mentions if a cosmetic weapon will be lost.
std::string StatusMenuStateEquip::GetOverwriteText(const UIEquipListItemData& row, bool losesAvatarWeapon) const {
    const auto [holder, type, slot] = _menuContext.FindWearer(row.uniqueData->uniqueId);
    // Relies on the order of EquipPlayerType, where the partner's values start at YomeMain.
    const bool isPartner = row.equipPlayer >= UIEquipListItemData::EquipPlayerType::YomeMain;
    // Added to the first message of a group, so the messages must follow each other in this order:
    // normal, sub, cosmetic. For the partner's sub-equipment, the result is
    // STATUS_MENU_MSG_ALERT_YOME_EQUIP + 1.
    const std::int32_t kind = type == ItemEquipType::Equip ? 0 : type == ItemEquipType::SubEquip ? 1 : 2;
    // The holder loses the item, and perhaps a cosmetic weapon with it. Null asks what happens
    // when the holder's slot is emptied.
    if (type == ItemEquipType::Equip)
        losesAvatarWeapon |= GetEquipment().IsRemoveAvatarWeapon(nullptr, holder, static_cast<EquipsIndex>(slot));
    if (!losesAvatarWeapon)
        return _menuContext.GetText(
            (isPartner ? EquipText::STATUS_MENU_MSG_ALERT_YOME_EQUIP : EquipText::STATUS_MENU_MSG_ALERT_PLAYER_EQUIP) +
            kind);
    // Fills in who wears the item and as which kind of equipment.
    return TextUtil::Replace(
        _menuContext.GetText(EquipText::STATUS_MENU_MSG_ALERT_OVERWRITE_EQUIP_REMOVE_AVATAR_WEAPON),
        _menuContext.GetText(isPartner ? EquipText::STATUS_MENU_MSG_ALERT_OVERWRITE_EQUIP_PARTNER
                                       : EquipText::STATUS_MENU_MSG_ALERT_OVERWRITE_EQUIP_PLAYER),
        _menuContext.GetText(EquipText::STATUS_MENU_MSG_ALERT_OVERWRITE_EQUIP_NORMAL_EQUIP + kind));
}

void StatusMenuStateEquip::ChangeEquip(const UIEquipListItemData& row, bool attach) {
    UIEquipItemListWindow& window = *_menuUi.uiEquipItemListWindow;
    const auto slot = static_cast<EquipsIndex>(_menuContext.selectPartsIndex);
    // The item may have been removed while the prompt was open.
    if (_menuContext.FindItem(row.uniqueData->uniqueId, slot)) {
        // The holder gives the item up before the displayed character puts it on, so that it isn't
        // worn twice at a time.
        if (row.equipType == UIEquipListItemData::EquipType::Other)
            if (const auto holder = GetEquipment().TakeFromHolder(*row.uniqueData))
                _menuMain.LoadModel(holder);
        GetEquipment().ChangeEquip(*row.uniqueData, attach);
    }
    if (window.IsDetailOpen())
        window.CloseDetail();
    // Runs even if the item is gone, so that the slots and the list show the state without it.
    ShowEquipped();
    UpdateItemList(true);
    if (attach && row.masterData->itemCategory == ItemCategory::HeadAccessory)
        ConfirmHeadAvatar();
}

// During the tutorial, the player can only select its slot and equip its item. Other actions are disabled, since they
// might remove the item from the list.
void StatusMenuStateEquip::UpdateTaughtButtons() {
    const AvatarTutorialFieldMain& tutorial = *_menuMain.GetTutorial();
    UIEquipItemListMenu& list = _menuUi.uiEquipItemListWindow->GetList();
    if (tutorial.GetSequence() != AvatarTutorialFieldMain::SequenceSideMenu)
        return;
    if (_menuUi.uiEquipPartsMenu->GetPushedPart() == taughtPart) {
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        return SelectParts(taughtPart);
    }
    // Compares the master id, so any copy of the tutorial's item will do.
    const UIEquipListItemData* const row = list.GetSelectedData();
    if (row && row->masterData->id == tutorial.GetArg1() && list.GetEquipButtonPushedFlag())
        OnPointerUpEquipButton(*row);
}

// Each call handles the first step still open: close the details, select the slot, then find and
// equip the item. The guide is attached to the element that the player needs next.
void StatusMenuStateEquip::UpdateTutorial() {
    AvatarTutorialFieldMain& tutorial = *_menuMain.GetTutorial();
    UIEquipItemListWindow& window = *_menuUi.uiEquipItemListWindow;
    if (window.IsDetailOpen())
        return window.CloseDetail();
    if (_menuUi.uiEquipPartsMenu->GetSelectedPart() != taughtPart)
        return tutorial.context.AttachGuideByTransform(_menuUi.uiEquipPartsMenu->GetPartTransform(taughtPart));
    if (window.GetList().IsWorn(tutorial.GetArg1()))
        tutorial.TransitionSuccess();
    else if (engine::RectTransform* const next = window.GetList().GetWayTo(tutorial.GetArg1()))
        tutorial.context.AttachGuideByTransform(*next);
    else // all items of this type are equipped by other characters
        _menuContext.fieldContext.sceneDirector->EndTutorial(TutorialResult::NotNow);
}

// Sort and filter

void StatusMenuStateEquip::OpenFilter() {
    const FieldContext& field = _menuContext.fieldContext;
    const UIEquipItemListMenu& list = _menuUi.uiEquipItemListWindow->GetList();
    auto slot = static_cast<EquipsIndex>(_menuContext.selectPartsIndex);
    if (!_menuUi.uiItemFilterPopup)
        _menuUi.uiItemFilterPopup = std::make_unique<LegacyUISortFilterItem>(
            SortFilterTypeCategory::Filter, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *field.messageResource, *field.uiCreator);
    if (list.GetTabType() == Tab::Sub)
        slot = EquipsIndex::None;
    else if (IsAvatar() && slot == EquipsIndex::MainWeapon) // hides the filter for weapon types: a job has only one
        slot = EquipsIndex::SubWeapon;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // The choices are built at each opening, since they depend on the slot. The flag is set when
    // the left hand may also take a second main weapon.
    _menuUi.uiItemFilterPopup->CreateEquipItemFilterText(
        slot, !IsAvatar() && slot == EquipsIndex::SubWeapon && _menuContext.GetStatus().HasDualWeaponPassive());
    // Shows the filter that is active in the list.
    _menuUi.uiItemFilterPopup->SetFilterData(list.GetFilterList());
    _menuUi.uiItemFilterPopup->Open();
}

void StatusMenuStateEquip::OpenSort() {
    const FieldContext& field = _menuContext.fieldContext;
    // The sort choices don't depend on the slot, so they are created once.
    if (!_menuUi.uiItemSortPopup) {
        _menuUi.uiItemSortPopup = std::make_unique<LegacyUISortFilterItem>(
            SortFilterTypeCategory::Sort, UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
            *field.messageResource, *field.uiCreator);
        _menuUi.uiItemSortPopup->CreateEquipItemSortText();
    }
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    _menuUi.uiItemSortPopup->SetSelectedIndexByTag(
        static_cast<std::int32_t>(_menuUi.uiEquipItemListWindow->GetList().GetSortType()));
    _menuUi.uiItemSortPopup->Open();
}

// Returns whether the popup was open at the start, even if it closes now, so that the closing
// click doesn't reach the page behind it.
bool StatusMenuStateEquip::UpdateSortFilter(LegacyUISortFilterItem* popup, bool isSort) {
    using Pushed = LegacyUISortFilterItem::PushedButtonType;
    if (!popup || !popup->IsOpen())
        return false;
    const Pushed pushed = popup->GetPushedButtonType();
    if (pushed != Pushed::None)
        popup->Close();
    // Cancelling discards the new choice.
    if (pushed == Pushed::Close)
        popup->RestoreSelectedIndex();
    if (pushed == Pushed::Decision) {
        UIEquipItemListMenu& list = _menuUi.uiEquipItemListWindow->GetList();
        if (isSort)
            list.SetSortType(static_cast<ItemSortType>(popup->GetSelectedType()));
        else
            list.SetFilterList(popup->GetFilterData());
        UpdateItemList(false);
    }
    popup->Update();
    return true;
}

// Wardrobe. The server sends the list for a slot in several parts.

void StatusMenuStateEquip::SendDresserItemListReq() {
    const auto slot = static_cast<EquipsIndex>(_menuContext.selectPartsIndex);
    // Shows what is already loaded, also while a request is running.
    UpdateItemList(false);
    // Sends one request at a time, and none if the slot's list is up to date.
    if (_isWaitingForDresser || _menuContext.GetCharacterData().inventory.GetDresserUpdateFlag(slot))
        return;
    _menuContext.fieldContext.sendBuffer->SendDresserDividedTransReq(_menuContext.GetCharacterData().id, slot);
    _isWaitingForDresser = true;
    _menuMain.StartWaiting();
}

void StatusMenuStateEquip::UpdateDresserItemList() {
    // Gives nothing until the last part has arrived, and the wait goes on. A complete but empty
    // wardrobe still ends the wait.
    const auto packets = mergingDresserBuffer.PopItemDataPacketParameters();
    if (!packets)
        return;
    UniqueItemDatas items;
    for (const ItemDataPacketParameter& packet : *packets)
        items.emplace_back(std::make_shared<UniqueItemData>())->FromPacket(packet);
    // The list is stored for the selected slot, so the slot must not change between request and
    // answer.
    _menuContext.GetCharacterData().inventory.SetDresserItemList(
        static_cast<EquipsIndex>(_menuContext.selectPartsIndex), std::move(items));
    // Also tells OnRecvItemDresserListDividedTransEvent that no further part is needed.
    _isWaitingForDresser = false;
    _menuMain.EndWaiting();
    UpdateItemList(false);
}

void StatusMenuStateEquip::OnRecvDresserDividedTransEvent(const DresserDividedTransEvent& event) {
    // Parts that nobody waits for must not enter the buffer, where they would mix with the next
    // list.
    if (!_isWaitingForDresser)
        return;
    mergingDresserBuffer.OnRecvDresserDividedTransEvent(event);
    UpdateDresserItemList();
}

void StatusMenuStateEquip::OnRecvItemDresserListDividedTransEvent(const ItemDresserListDividedTransEvent& event) {
    if (!_isWaitingForDresser)
        return;
    mergingDresserBuffer.OnRecvItemDresserListDividedTransEvent(event);
    UpdateDresserItemList();
    // The flag is still set if parts are missing. With this event, each further part must be
    // requested.
    if (_isWaitingForDresser && event.itemDresserDividedTransParam &&
        event.itemDresserDividedTransParam->result == ItemDividedTransParameter::ItemDividedTransResult::Next)
        _menuContext.fieldContext.sendBuffer->SendDresserDividedTransReq(
            _menuContext.GetCharacterData().id, static_cast<EquipsIndex>(_menuContext.selectPartsIndex));
}

// Item locks

void StatusMenuStateEquip::OnPointerUpItemLockedButton(const std::shared_ptr<UniqueItemData>& item) {
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // Marks the request as pending, and is cleared by the answer.
    _lockingItem = item;
    // Flipped before the message is built, which sends the new state.
    item->locked = !item->locked;
    ItemUniqueIdWithPropertyParameter property;
    property.ItemUniqueId = item->uniqueId;
    property.Property = item->locked;
    _menuContext.fieldContext.sendBuffer->SendItemProperty({property});
    _menuMain.StartWaiting();
}

void StatusMenuStateEquip::OnRecvItemPropertyEvent(const ItemPropertyEvent&) {
    // Taken out at once, so the first event after a request ends the waiting; further ones find
    // null and are ignored.
    const std::shared_ptr<UniqueItemData> item = std::exchange(_lockingItem, nullptr);
    if (!item)
        return;
    _menuMain.EndWaiting();
    UpdateItemList(true);
}

// Hiding headgear

void StatusMenuStateEquip::ConfirmHeadAvatar() {
    ConfigData& config = _menuContext.fieldContext.saveData->configData;
    if (config.IsHeadAvatarVisibleConfirm())
        return;
    // The callback keeps a reference to the configuration, which must outlive the prompt.
    _menuMain.ShowConfirm("", _menuContext.GetText(EquipText::STATUS_MENU_MSG_CONFIRM_HEAD_AVATAR),
                          [this, &config](bool yes) {
                              config.SetHeadAvatarVisibleType(yes ? VisibleHeadAccessoryType::Visible
                                                                  : VisibleHeadAccessoryType::Invisible);
                              // Set for both answers, so that the question isn't asked again.
                              config.SetHeadAvatarVisibleConfirm(true);
                              ShowHeadAvatar();
                          });
}

void StatusMenuStateEquip::ChangeHeadAvatarVisibleType() {
    using Type = VisibleHeadAccessoryType;
    ConfigData& config = _menuContext.fieldContext.saveData->configData;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    const Type before = config.GetHeadAvatarVisibleType();
    // One setting stores the visibility for both characters. It is split into two flags, and the
    // displayed character's is flipped: from Visible with the partner displayed, `player` stays
    // true, `partner` becomes false, and VisiblePlayer is saved.
    bool player = before == Type::Visible || before == Type::VisiblePlayer,
         partner = before == Type::Visible || before == Type::VisiblePartner;
    bool& changed = _menuContext.currentCharacter->IsMy() ? player : partner;
    changed = !changed;
    config.SetHeadAvatarVisibleType(player    ? partner ? Type::Visible : Type::VisiblePlayer
                                    : partner ? Type::VisiblePartner
                                              : Type::Invisible);
    ShowHeadAvatar();
}

void StatusMenuStateEquip::ShowHeadAvatar() {
    Character& character = *_menuContext.currentCharacter;
    const bool isVisible = Character::IsHeadVisibleByConfig(
        character, _menuContext.fieldContext.saveData->configData.GetHeadAvatarVisibleType());
    _menuUi.visibleHeadButton.SetText(_menuContext.GetText(isVisible ? EquipText::STATUS_MENU_MSG_EQUIP_HEAD_ON
                                                                     : EquipText::STATUS_MENU_MSG_EQUIP_HEAD_OFF));
    // The button text is updated even while the model is loading, but the head itself can't be
    // changed before the model is ready.
    if (character.IsModelReady())
        character.SetHeadVisible(isVisible);
}

// Server events

void StatusMenuStateEquip::OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event) {
    // Dyeing handles the event before the list is rebuilt.
    _dyeing.OnRecvInventoryUpdateEvent(event);
    // The item list is hidden while templates are open, and is refreshed when they close.
    if (!_templates)
        UpdateItemList(true);
}

void StatusMenuStateEquip::OnRecvEvent(const EventPacketBase& event) {
    if (_templates)
        _templates->OnRecvEvent(event);
    // A new event type needs its handler in this list. Open templates have already received the
    // event at this point.
    Receive<&StatusMenuStateEquip::OnRecvDresserDividedTransEvent,
            &StatusMenuStateEquip::OnRecvItemDresserListDividedTransEvent,
            &StatusMenuStateEquip::OnRecvItemPropertyEvent, &StatusMenuStateEquip::OnRecvInventoryUpdateEvent>(event);
}

} // namespace game
