/*
 * Builds the menu's widgets, loads the recipes and slots into them, and turns each frame's input
 * into actions. CreateWidgets requests the recipes, their arrival triggers the request for the
 * slots, and the arrival of the slots opens the lists and lets the player select. _state names the
 * reply being waited for, and handlers ignore events that don't fit it. Later reloads go through
 * GetSlotList again, whether after an action or when an item becomes ready. The recipe panel is
 * derived from the selections in both lists, so ShowRecipeInfo has to follow changes to either.
 */
#include "menus/synthesis/ItemSynthesisMenuMain.h"

#include "core/const/ConfigTypes.h"
#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "field/director/FieldSceneList.h"
#include "field/tutorial/ItemSynthesisTutorialMain.h"
#include "menus/synthesis/LegacyUIItemSynthesisSlotList.h"
#include "menus/synthesis/LegacyUIRecipeInformation.h"
#include "menus/synthesis/LegacyUIRecipeList.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/TradeMessages.h"
#include "platform/Hardware.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIScreen.h"
#include "ui/widgets/window/LegacyUIFullScreenMenuBG.h"
#include "ui/widgets/window/LegacyUIMoneyWindow.h"

#include <algorithm>

namespace game {
namespace {

UICanvas& GetSynthesisCanvas() { return UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU); }

std::unique_ptr<LegacyUISortFilterRecipe> CreateRecipePopup(SortFilterTypeCategory category,
                                                            const FieldContext& context) {
    return std::make_unique<LegacyUISortFilterRecipe>(category,
                                                      UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW),
                                                      *context.messageResource, *context.uiCreator);
}

} // namespace

// Constructor and destructor are defined here because the header only forward-declares the widget
// types, and unique_ptr needs complete types to delete them.
ItemSynthesisMenuMain::ItemSynthesisMenuMain() = default;
// Destroy must be called from this class: in a base class destructor the widgets would already be
// gone, and virtual calls would no longer reach the overrides below.
ItemSynthesisMenuMain::~ItemSynthesisMenuMain() { Destroy(); }

void ItemSynthesisMenuMain::Start(const FieldContext& fieldContext) {
    Start(fieldContext, fieldContext.saveData->configData.GetInputControlType());
}

void ItemSynthesisMenuMain::Start(const FieldContext& fieldContext, InputControlType control) {
    // The scene list owns the tutorial, so this plain pointer is valid as long as the tutorial
    // exists there. It stays null in normal play.
    if (fieldContext.sceneList->IsItemSynthesisTutorialRun())
        _tutorial = fieldContext.sceneList->itemSynthesisTutorial.get();
    // The tutorial is taught by taps, so it forces touch mode whatever the control type. Set
    // before Open, because the overlay is created with this value.
    _isTouch = control == InputControlType::Touchscreen || _tutorial;
    Open(fieldContext);
}

// Creates the widgets without opening the lists, which wait for the slots to arrive. The callbacks
// capture this, which works because the menu owns the widgets.
void ItemSynthesisMenuMain::CreateWidgets() {
    const FieldContext& context = GetFieldContext();
    const LegacyUICreator& creator = *context.uiCreator;
    _bg = std::make_unique<LegacyUIFullScreenMenuBG>(GetSynthesisCanvas(), creator);
    _uiMoneyWindow =
        std::make_unique<LegacyUIMoneyWindow>(UICanvasManager::getCanvas(UICanvasList::UICANVAS_MONEY_WINDOW),
                                              MoneyWindowType::Status, creator, context.userData->inventory);
    _uiMoneyWindow->StartOpenAnimation();
    _uiRecipeList = std::make_unique<LegacyUIRecipeList>(GetSynthesisCanvas(), *context.messageResource,
                                                         *context.masterDatas, *context.saveData, creator);
    // If selectFirst is set, the panel is refreshed without a sound and without advancing the
    // tutorial, so that such a selection doesn't pass for a tap.
    _uiRecipeList->pointerUpSelectedCallBack = [this](bool selectFirst) {
        if (!selectFirst)
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        ShowRecipeInfo();
        if (_tutorial && !selectFirst)
            TeachSelectedRecipe();
    };
    _uiRecipeList->pointerUpCallBack = [this](const UIRecipeListData& row) {
        _overlay->TransitionItemHelp(row.finishedItemData->id);
    };
    _uiRecipeInfo =
        std::make_unique<LegacyUIRecipeInformation>(GetSynthesisCanvas(), *context.messageResource, creator);
    _uiRecipeInfo->SetMaterialPointerUpCallBack(
        [this](const UINpcShopMaterialItemData& row) { _overlay->TransitionItemHelp(row.itemData->id); });
    _uiSlotList = std::make_unique<LegacyUIItemSynthesisSlotList>(
        GetSynthesisCanvas(), context.messageResource->itemSynthesisMenuMessage, creator);
    // A call without isSelect leaves the recipe panel as it is, but still plays the sound and can
    // advance the tutorial.
    _uiSlotList->pointerUpCallBack = [this](bool isSelect, bool selectFirst) {
        if (!selectFirst)
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        if (isSelect)
            ShowRecipeInfo();
        if (_tutorial && !selectFirst)
            TeachSelectedSlot();
    };
    // Must exist before Connect below, which shows the connection through the overlay.
    _overlay.emplace(context, _isTouch);
    _overlay->GetDialog().messageCanvas = UICanvasList::UICANVAS_HALFFULLSCREEN_MENU;
    _overlay->restoreHints = [this] { SetInputControlTarget(_inputControlTarget); };
    InitInputControlTarget();
    // The first of two requests: OnRecvRecipeListEvent asks for the slots once the recipes are
    // here.
    context.sendBuffer->SendRecipeList();
    Connect(StateId::WaitRecipeList);
}

void ItemSynthesisMenuMain::DestroyWidgets() {
    // The overlay goes first, because OpenSortFilter has given it references to the popups
    // destroyed below.
    _overlay.reset();
    _bg->Destroy();
    _uiMoneyWindow->Destroy();
    _uiRecipeList->Destroy();
    _uiRecipeInfo->Destroy();
    _uiSlotList->Destroy();
    // Goes through pointers because an initializer list would have to copy the unique_ptrs, which
    // is impossible. A popup that was never opened is still null.
    for (const auto* popup : {&_uiFilterPopup, &_uiSortPopup})
        if (*popup)
            (*popup)->Destroy();
}

// Places the lists beside the side panel, above the button hints. The hints' height is added to
// the bottom edge and taken off the list's height, so if they need 40, the list begins 40 higher
// and is 40 shorter, while the slot list at bottom + height stays where it is.
void ItemSynthesisMenuMain::LocateObjects() {
    constexpr float sidePanelWidth = 144;
    const UICoordinateSystem& coords = UIGlobal::uiScreen->getCoords();
    const bool isWide = Hardware::IsLandscape();
    const float hints = _overlay->LocateObjects(), bottom = coords.getBottomY() + hints;
    // The position is that of the list's centre, so half the width is added to put its left edge
    // right next to the side panel.
    const float x = coords.getLeftX() + sidePanelWidth + LegacyUIRecipeList::Width / 2;
    const float height = LegacyUIRecipeList::Height - hints - (isWide ? coords.getBottomY() : 0);
    _uiRecipeList->SetSize(LegacyUIRecipeList::Width, height);
    _uiRecipeList->SetPosition(x, bottom + height / 2 - 2);
    _uiSlotList->SetPosition(x, bottom + height);

    // Positions relative to the upper right corner
    constexpr float infoHeight = LegacyUIRecipeInformation::Height;
    _uiRecipeInfo->SetPosition(-coords.getRightX() - LegacyUIRecipeInformation::Width / 2,
                               isWide ? infoHeight / 2 - coords.getTopY() + 80 - static_cast<float>(coords.getHeight())
                                      : -coords.getTopY() - infoHeight / 2 - 80);
    _uiMoneyWindow->LocateObject();
    _bg->LocateObjects();
}

void ItemSynthesisMenuMain::SetWidgetsEnabled(bool enabled) {
    _uiRecipeList->SetEnableControl(enabled);
    _uiRecipeInfo->SetEnableControl(enabled);
    _uiSlotList->SetEnableControl(enabled);
    _overlay->SetWidgetsEnabled(enabled);
}

// The lists open when the slots arrive, and the recipe panel when there is a recipe to show. If
// the menu closes earlier, they aren't open and are skipped.
void ItemSynthesisMenuMain::StartCloseAnimation() {
    _uiMoneyWindow->StartCloseAnimation();
    _bg->StartCloseAnimation();
    const auto close = [](auto* widget) {
        if (widget && widget->IsOpen())
            widget->StartCloseAnimation();
    };
    close(_uiRecipeList.get());
    close(_uiRecipeInfo.get());
    close(_uiSlotList.get());
    _overlay->Close();
}

// While this is true, UpdateMenu doesn't react to buttons or keys, so a tap can't act on a panel
// that is still moving.
bool ItemSynthesisMenuMain::IsAnimation() const {
    return SidePanelMenu::IsAnimation() || _uiRecipeList->IsAnimation() || _uiRecipeInfo->IsAnimation();
}
void ItemSynthesisMenuMain::UpdateClosing() { _bg->UpdateAnimation(); }

const std::string& ItemSynthesisMenuMain::GetText(std::int32_t number) const {
    return GetFieldContext().messageResource->itemSynthesisMenuMessage.GetMessage(number);
}

// Records which reply is awaited. The handlers compare _state with it, so passing the wrong state
// makes them ignore the reply.
void ItemSynthesisMenuMain::Connect(StateId state) {
    _state = state;
    _overlay->StartConnection();
}
void ItemSynthesisMenuMain::EndConnection() {
    _state = StateId::Selecting;
    _overlay->EndConnection();
}

// Lists the handlers that can receive events; a new one has to be added here to be reached.
void ItemSynthesisMenuMain::OnRecvEvent(const EventPacketBase& event) {
    Receive<&ItemSynthesisMenuMain::OnRecvRecipeListEvent, &ItemSynthesisMenuMain::OnRecvComposeListEvent,
            &ItemSynthesisMenuMain::OnRecvComposeStartEvent, &ItemSynthesisMenuMain::OnRecvComposeCancelEvent,
            &ItemSynthesisMenuMain::OnRecvTradeEvent, &ItemSynthesisMenuMain::OnRecvInventoryUpdateEvent>(event);
}

// Loading and showing the lists

void ItemSynthesisMenuMain::OnRecvRecipeListEvent(const RecipeListEvent& event) {
    if (_state != StateId::WaitRecipeList)
        return;
    // The known recipes come either as a plain list of IDs or as packets that contain them. Both
    // replace the previous content and keep the order received.
    _creatableRecipeArray.clear();
    if (event.recipeIDs)
        _creatableRecipeArray = *event.recipeIDs;
    else
        for (const RecipePacket& recipe : event.recipes)
            _creatableRecipeArray.push_back(recipe.recipeId);
    GetSlotList();
}

// The common way back after an action. From here on, late replies to that action are ignored, as
// the state is no longer Connection.
void ItemSynthesisMenuMain::GetSlotList() {
    GetFieldContext().sendBuffer->SendComposeList();
    Connect(StateId::GetSlotList);
}

void ItemSynthesisMenuMain::OnRecvComposeListEvent(const ComposeListEvent& event) {
    if (_state != StateId::GetSlotList)
        return;
    // Each slot is numbered by its position, since size() is read before the slot is added: the
    // third gets allIndex 2. Requests to the server and AddTaughtSlot rely on this number.
    std::vector<UIComposeEachSlot> slots;
    for (const ComposeSlotPacket& slot : event.slots)
        slots.push_back({.recipeId = slot.recipeId,
                         .remainingTime = slot.remainingTimeMinute,
                         .creatingItemId = slot.finishedItemId,
                         .allIndex = static_cast<std::int32_t>(slots.size())});
    // Has to come before UpdateList, which takes over the vector and replaces the selection that
    // AddTaughtSlot reads.
    if (_tutorial)
        AddTaughtSlot(slots);
    _uiSlotList->UpdateList(std::move(slots));
    UpdateRecipeList();
    // A reload ends the current order. OnRecvInventoryUpdateEventForComposeGet relies on the 0 to
    // recognise an item collected by hand.
    _continuousNum = 0;
    EndConnection();
    SetInputControlTarget(_inputControlTarget);
    // True on the first load; later reloads find the lists open and just refresh them.
    if (!_uiSlotList->IsOpen()) {
        _uiSlotList->StartOpenAnimation();
        _uiRecipeList->StartOpenAnimation();
    }
    ShowRecipeInfo();
    // Comes last, because it looks up slots and recipes in the lists just updated, and may end the
    // tutorial.
    if (_tutorial)
        TeachSlots();
}

// The bag is represented by its revision number, so UpdateMenu can compare in every frame without
// going through the items.
ItemSynthesisMenuMain::Possessions ItemSynthesisMenuMain::GetPossessions() const {
    const Inventory& inventory = GetFieldContext().userData->inventory;
    return {inventory.bag.GetRevision(), inventory.gold.money, inventory.gem.money, inventory.kariGold.money};
}

void ItemSynthesisMenuMain::UpdateRecipeList(bool fromTop) {
    const FieldContext& context = GetFieldContext();
    // Recorded with each update; otherwise UpdateMenu would see a difference in every frame and
    // rebuild the list over and over.
    _shownPossessions = GetPossessions();
    // Counted before the list is updated, as the rows are built from it. ShowInputNumber and the
    // recipe panel later use the same counts.
    _usableItems = UsableItemCounts(context.userData->inventory.bag, *context.saveData, *context.masterDatas);
    _uiRecipeList->UpdateList(_creatableRecipeArray, _usableItems, fromTop);
    _uiMoneyWindow->SetStatus(context.userData->inventory);
}

void ItemSynthesisMenuMain::ShowRecipeInfo() {
    const FieldContext& context = GetFieldContext();
    const UIComposeEachSlot* const slot = _uiSlotList->GetSelectedItem();
    const UIRecipeListData* const row = _uiRecipeList->GetSelectedItem();
    // A busy slot shows the recipe being crafted there, whatever is selected in the recipe list. A
    // free slot shows the selected row. Without a slot or a row, or with an unknown recipe ID, the
    // result is null and the panel closes.
    const RecipeData* const recipe = slot && slot->IsBusy()
                                         ? context.masterDatas->masterRecipeData->GetById(slot->recipeId)
                                     : slot && row ? row->masterData
                                                   : nullptr;
    // Done before the early return, so that the hints are also right when there is no recipe to
    // show.
    UpdateInputButtonHint();
    if (!recipe) {
        _uiRecipeInfo->ClearRecipeData();
        if (_uiRecipeInfo->IsOpen())
            _uiRecipeInfo->StartCloseAnimation();
        return;
    }
    // The slot can't be null here, because a recipe is only found if there is a selected slot.
    _uiRecipeInfo->SetRecipeData(*recipe, *slot, *context.masterDatas, context.userData->inventory, _usableItems);
    // Follows SetRecipeData, whose time and held count it replaces with the tutorial's values.
    if (_tutorial)
        TeachRecipeInfo(*recipe, slot->IsBusy());
    if (!_uiRecipeInfo->IsOpen())
        _uiRecipeInfo->StartOpenAnimation();
}

// Returns whether an item is finished in a slot that is still shown as busy.
bool ItemSynthesisMenuMain::IsOneReady() const {
    const std::vector<ComposeSlot>& slots = GetFieldContext().userData->composeSlotList.composeSlotList;
    // Compares the player's data with the displayed list at the same index. If slot 1 has 0
    // minutes left but is still displayed as being crafted, the slots are requested again; once
    // they are displayed as finished, this returns false.
    for (std::size_t i = 0; i < slots.size(); ++i)
        if (slots[i].remainingTime <= 0 && _uiSlotList->IsCreating(static_cast<std::int32_t>(i)))
            return true;
    return false;
}

// Runs once per frame. The widgets are updated first, so they keep moving even if the overlay then
// holds back the rest of the menu.
void ItemSynthesisMenuMain::UpdateMenu() {
    _bg->UpdateAnimation();
    _uiSlotList->Update();
    _uiRecipeList->Update();
    _uiRecipeInfo->Update();
    if (!_overlay->Update())
        return;
    // Catches changes that come from elsewhere, such as a new balance or bag revision. The panel
    // is refreshed too, as it shows the same quantities.
    if (_shownPossessions != GetPossessions()) {
        UpdateRecipeList();
        ShowRecipeInfo();
    }
    // The tutorial skips the check for ready items: its simulated slot looks busy while the
    // player's data may have no time left, which would reload the slots again and again.
    if (_tutorial)
        PointToNext();
    else if (IsOneReady())
        return GetSlotList();
    if (!IsAnimation()) {
        // Each action returns, so at most one button is handled per frame, and keys count only if
        // no button was pushed.
        if (_uiRecipeInfo->GetDecisionButtonPushedFlag())
            return OnPointerUpRecipeInfoDicision();
        if (_uiRecipeInfo->GetCancelButtonPushedFlag())
            return OnPointerUpRecipeInfoCancel();
        if (_uiRecipeList->GetFilterButtonPushedFlag())
            return OnPointerUpFilterButton();
        if (_uiRecipeList->GetSortButtonPushedFlag())
            return OnPointerUpSortButton();
        UpdateKeys();
    }
}

// Sorting and filtering

void ItemSynthesisMenuMain::OnPointerUpFilterButton() {
    // The popup is kept after its first use, so it's filled with its texts once.
    if (!_uiFilterPopup) {
        _uiFilterPopup = CreateRecipePopup(SortFilterTypeCategory::Filter, GetFieldContext());
        _uiFilterPopup->CreateRecipeFilterText();
    }
    // The callback updates the list from the top, since other rows may now be shown, and then the
    // panel, since the selected recipe may have changed.
    _overlay->OpenSortFilter(*_uiFilterPopup, [this] {
        _uiRecipeList->SetFilterList(_uiFilterPopup->GetFilterData());
        UpdateRecipeList(true);
        ShowRecipeInfo();
    });
}

void ItemSynthesisMenuMain::OnPointerUpSortButton() {
    if (!_uiSortPopup) {
        _uiSortPopup = CreateRecipePopup(SortFilterTypeCategory::Sort, GetFieldContext());
        _uiSortPopup->CreateRecipeSortText();
        // A new popup doesn't know the list's current order, so that is preselected. The tags are
        // the numeric values of RecipeSortType, which is why the callback can cast the selection
        // back.
        _uiSortPopup->SetSelectedIndexByTag(static_cast<std::int32_t>(_uiRecipeList->GetSortType()));
    }
    _overlay->OpenSortFilter(*_uiSortPopup, [this] {
        _uiRecipeList->SetSortType(static_cast<RecipeSortType>(_uiSortPopup->GetSelectedType()));
        UpdateRecipeList(true);
        ShowRecipeInfo();
    });
}

} // namespace game
