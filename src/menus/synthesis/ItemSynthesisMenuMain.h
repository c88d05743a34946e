#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"
#include "menus/synthesis/UsableItemCounts.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace game {

class ItemSynthesisTutorialMain;
class LegacyUIFullScreenMenuBG;
class LegacyUIItemSynthesisSlotList;
class LegacyUIMoneyWindow;
class LegacyUIRecipeInformation;
class LegacyUIRecipeList;
class LegacyUISortFilterRecipe;
class UIFieldTrade;
enum class InputControlType;
enum class InventoryUpdateResponseCode;
enum class TradeType;
struct ComposeCancelEvent;
struct ComposeListEvent;
struct ComposeStartEvent;
struct InventoryUpdateEvent;
struct RecipeData;
struct RecipeListEvent;
struct TradeData;
struct TradeEvent;
struct UIComposeEachSlot;

// The crafting menu (item synthesis), which makes items from materials. The server has the known recipes, and the slots
// in which items are crafted. The player selects a slot and a recipe, and sees the costs; the server crafts the item.
// After each step, the menu requests the slots again.
//
// Source files: ItemSynthesisMenuMain.cpp (lists), ItemSynthesisCompose.cpp (actions in a slot),
// ItemSynthesisNavigation.cpp (keyboard and gamepad), ItemSynthesisLesson.cpp (tutorial).
class ItemSynthesisMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    static constexpr std::int32_t ContinuousMax = 100; // maximum number of items per order

    ItemSynthesisMenuMain();
    ~ItemSynthesisMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);

private:
    enum class StateId { Selecting, WaitRecipeList, GetSlotList, Connection }; // all but the first wait for the server
    enum class InputControlTarget { SlotList, RecipeList };

    // The player's possessions that are displayed here. When they change, the lists are updated.
    struct Possessions {
        bool operator==(const Possessions&) const = default;

        std::uint32_t bagRevision = 0;
        std::int32_t gold = 0, gem = 0, kariGold = 0;
    };

    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    bool StaysOpen() override { return !_isTouch && !IsAllClosed() && GoBack(); }
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void UpdateClosing() override;
    void OnRecvEvent(const EventPacketBase& event) override;

    const std::string& GetText(std::int32_t number) const; // returns one of this menu's messages
    void Connect(StateId state);
    void EndConnection();

    // Loading and showing the lists
    void OnRecvRecipeListEvent(const RecipeListEvent& event);
    void OnRecvComposeListEvent(const ComposeListEvent& event);
    void GetSlotList();
    Possessions GetPossessions() const;
    bool IsOneReady() const;
    void UpdateRecipeList(bool fromTop = false); // updates the displayed quantities of the materials
    void ShowRecipeInfo(); // shows the selected slot's recipe; for a free slot, the selected recipe
    void OnPointerUpFilterButton();
    void OnPointerUpSortButton();

    // Crafting, finishing early, cancelling and collecting
    void OnPointerUpRecipeInfoDicision();
    void OnPointerUpRecipeInfoCancel();
    void ShowInputNumber();
    void ConfirmCompose(std::int32_t count);
    void SendComposeStart();
    // Shows the message, then requests the slots again.
    void ShowResultMessage(std::int32_t text, std::int32_t title = 0);
    void OnRecvComposeStartEvent(const ComposeStartEvent& event);
    void OnRecvComposeCancelEvent(const ComposeCancelEvent& event);
    void OnRecvTradeEvent(const TradeEvent& event);
    UIFieldTrade& ShowTradeConfirm(TradeType type, const TradeData& gained, const TradeData& lost,
                                   std::function<void()> carryOut);
    void OnRecvInventoryUpdateEvent(const InventoryUpdateEvent& event);
    void OnRecvInventoryUpdateEventForComposeStart(InventoryUpdateResponseCode result);
    void OnRecvInventoryUpdateEventForComposeGet(InventoryUpdateResponseCode result);
    void OnRecvInventoryUpdateEventForComposeShortening(InventoryUpdateResponseCode result);

    // Tutorial; call these only while _tutorial isn't null
    void AddTaughtSlot(std::vector<UIComposeEachSlot>& slots) const;
    void TeachSlots();          // called when the slots have arrived
    void TeachSelectedSlot();   // called when a slot was tapped
    void TeachSelectedRecipe(); // called when a recipe was tapped
    void TeachRecipeInfo(const RecipeData& recipe, bool isBusy);
    void PointToNext();
    bool TeachTrade(); // simulates the trade dialog; false if the caller must send the normal request
    void PointToBack();

    // Keyboard and gamepad
    void InitInputControlTarget();
    void SetInputControlTarget(InputControlTarget target);
    void UpdateInputButtonHint() override; // shows the hints for the slot or recipe under the cursor
    void OnInputNavigationSubmit();
    bool GoBack(); // returns to the list that had the input focus before; false if there was none

    StateId _state = StateId::Selecting;
    bool _isTouch = true;
    // IDs of the known recipes, in the order in which the player learned them.
    std::vector<std::int32_t> _creatableRecipeArray;
    UsableItemCounts _usableItems;
    Possessions _shownPossessions;
    std::int32_t _continuousNum = 0; // number of items left to craft
    ItemSynthesisTutorialMain* _tutorial = nullptr;

    std::unique_ptr<LegacyUIFullScreenMenuBG> _bg;
    std::unique_ptr<LegacyUIMoneyWindow> _uiMoneyWindow;
    std::unique_ptr<LegacyUIRecipeList> _uiRecipeList;
    std::unique_ptr<LegacyUIItemSynthesisSlotList> _uiSlotList;
    std::unique_ptr<LegacyUIRecipeInformation> _uiRecipeInfo;
    std::unique_ptr<LegacyUISortFilterRecipe> _uiFilterPopup, _uiSortPopup; // created on first use
    std::optional<MenuOverlay> _overlay;
    InputControlTarget _inputControlTarget = InputControlTarget::SlotList;
};

} // namespace game
