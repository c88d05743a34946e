#pragma once

#include "field/net/MenuEventReceiver.h"
#include "menus/ItemPickList.h"
#include "menus/ItemSortFilter.h"
#include "menus/MenuOverlay.h"
#include "menus/SidePanelMenu.h"

#include <cstddef>
#include <cstdint>
#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace game {

class WarehouseAvatarPreview;
enum class InputControlType;
struct ItemDresserMoveEvent;

// Moves wearable items from the inventory into the wardrobe permanently, where they can be worn as appearance only. The
// player can try them on before. The server processes them in batches, in sequence.
//
// Source files: DresserMenuMain.cpp (list and selection), DresserMenuMove.cpp (storing items),
// DresserMenuNavigation.cpp (keyboard and gamepad).
class DresserMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    static constexpr std::size_t DivisionNum = 20; // items per batch

    DresserMenuMain();
    ~DresserMenuMain() override;

    void Start(const FieldContext& fieldContext);
    void Start(const FieldContext& fieldContext, InputControlType control);

private:
    // SidePanelMenu
    void CreateWidgets() override;
    void DestroyWidgets() override;
    void LocateObjects() override;
    void UpdateMenu() override;
    void SetWidgetsEnabled(bool enabled) override;
    void StartCloseAnimation() override;
    bool IsAnimation() const override;
    void UpdateClosing() override;
    void OnRecvEvent(const EventPacketBase& event) override;

    const std::string& GetText(std::int32_t number) const; // from the menu's messages

    // Listing and selecting items
    void UpdateItemList(bool fromTop); // lists the current inventory
    void UpdateButtons();
    void OnPointerUpItemList(const UIItemListData& row);
    // Message ID of the reason why the item can't be selected; 0 if it can be.
    std::int32_t FindObstacle(const UniqueItemData& item) const;
    void ClearSelection();
    void ShowMessage(std::int32_t text);

    // Storing items
    void OnPointerDecision();
    void ShowTrade();
    void SendItemDresserMoveReq();
    void OnRecvItemDresserMove(const ItemDresserMoveEvent& event);
    void AddResult(std::int32_t title, std::int32_t text, const std::vector<std::string>& names);
    void ShowNextResult();

    // Keyboard and gamepad
    void InitInputControlTarget();
    void UpdateInputButtonHint() override;

    bool _isTouch = true;
    std::optional<ItemPickList> _uiItemList;
    std::uint32_t _shownRevision = 0; // inventory revision shown in the list
    std::unique_ptr<WarehouseAvatarPreview> _avatarPreview;
    std::optional<MenuOverlay> _overlay;
    std::optional<ItemSortFilter> _sortFilter;

    std::vector<std::int64_t> _movedItems; // items being moved into the wardrobe
    std::size_t _divisionCount = 0;        // how many of _movedItems the server has processed
    std::int32_t _successItemCount = 0;
    std::vector<std::string> _registeredItemList, _failureItemList; // names of stored and of refused items
    std::deque<std::pair<std::int32_t, std::string>> _results;      // title and text of the remaining results to show
};

} // namespace game
