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

// Puts things that can be worn out of the bag into the wardrobe, for good: from there they are worn as a look. The
// player chooses some, and can try each on before. The server takes them in groups, one after the other.
//
// Its sources: the list and the choice; the way into the wardrobe (DresserMenuMove.cpp); keys and pads
// (DresserMenuNavigation.cpp).
class DresserMenuMain final : public SidePanelMenu, public MenuEventReceiver {
public:
    static constexpr std::size_t DivisionNum = 20; // items in a group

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

    const std::string& GetText(std::int32_t number) const; // of this menu

    // The list
    void UpdateItemList(bool fromTop); // as the bag is now
    void UpdateButtons();
    void OnPointerUpItemList(const UIItemListData& row);
    std::int32_t FindObstacle(
        const UniqueItemData& item) const; // the message that says why the item can't be chosen; 0 for none
    void ClearSelection();
    void Tell(std::int32_t text);

    // The way into the wardrobe
    void OnPointerDecision();
    void ShowTrade();
    void SendItemDresserMoveReq();
    void OnRecvItemDresserMove(const ItemDresserMoveEvent& event);
    void AddResult(std::int32_t title, std::int32_t text, const std::vector<std::string>& names);
    void ShowNextResult();

    // Keys and pads
    void InitInputControlTarget();
    void UpdateInputButtonHint() override;

    bool _isTouch = true;
    std::optional<ItemPickList> _uiItemList;
    std::uint32_t _shownRevision = 0; // revision of the bag that the list shows
    std::unique_ptr<WarehouseAvatarPreview> _avatarPreview;
    std::optional<MenuOverlay> _overlay;
    std::optional<ItemSortFilter> _sortFilter;

    std::vector<std::int64_t> _movedItems; // what is on its way into the wardrobe
    std::size_t _divisionCount = 0;        // how many of those the server has answered
    std::int32_t _successItemCount = 0;
    std::vector<std::string> _registeredItemList, _failureItemList; // names
    std::deque<std::pair<std::int32_t, std::string>> _results;      // title and text of what is still to be told
};

} // namespace game
