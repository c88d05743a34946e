/*
 * Declares the page of the party menu that lists recruiting parties and lets the player pick one
 * to join. A request goes out for a page number together with an order, and replies arrive through
 * OnRecvPartyListEvent as one event type with an operation code. Keys and on-screen buttons share
 * handlers, and the list widget itself handles animation, placement and submitting.
 */
#pragma once

#include "menus/party/LegacyUIPartyRecruitListItem.h"
#include "menus/party/PartyMenuPage.h"
#include "ui/menuwidgets/itemlist/LegacyUIListWindow.h"
#include "ui/menuwidgets/sortfilter/SocialSortFilters.h"
#include "ui/widgets/list/LegacyUIPresentBoxPageControl.h"

#include <cstdint>
#include <memory>

namespace game {

// The list of parties that recruit members, where the player can join one.
class PartyStateRecruitList final : public PartyMenuPage {
public:
    static constexpr std::int32_t ViewPageItemMax = 20;

    explicit PartyStateRecruitList(UIPartyMenu& menuUI);
    ~PartyStateRecruitList() override;

    void Start() override;
    void OnRecvPartyListEvent(PartyListOperationCode operation, const PartyListEvent& event) override;

    void Close() override;
    void Update() override;
    bool IsAnimation() const override { return _uiPartyRecruitList.IsAnimation(); }
    void LocateObjects(float bottom) override { _uiPartyRecruitList.LocateObject(bottom); }
    void SetWidgetsEnabled(bool enabled) override;

    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void OnInputNavigationSubmit() override { _uiPartyRecruitList.InputNavigationSubmit(); }
    // Calls the same handler as the on-screen button, so a change to that handler reaches keyboard
    // and gamepad as well.
    void OnInputNavigationContext1() override { OnPointerUpRecruitListUpdateButton(); }
    void OnInputNavigationContext2() override { OnPointerUpRecruitListSortButton(); }

private:
    using Row = UIPartyRecruitData;
    enum WindowButtonIndex { UpdateButton, SortButton };
    enum class Order { Update, Sorted }; // Update is the server's default order

    void RequestPage(std::int32_t page, Order order);
    void OnPointerUpRecruitListUpdateButton();
    void OnPointerUpRecruitListSortButton();
    void OnPointerUpRecruitListPager(std::int32_t page);
    void OnPointerUpPartyRecruitItem(const Row& row);
    void OnRecvPartyGetRecruitListEvent(const PartyListEvent& event);
    void OnRecvPartyRecruitApplicationEvent(const PartyListEvent& event);
    void Reload(); // requests the current page again, without scrolling

    // Page numbers start at 1, not 0.
    std::int32_t _page = 1;
    // Kept beside the page number because the same number holds different parties in another
    // order; Reload needs both to ask for the same rows again.
    Order _order = Order::Update; // order of the requested page
    bool _restoreScroll = false;
    PartyRecruitSortType _partyRecruitSortType = PartyRecruitSortType::NewRegister;
    // A copy, not a pointer into the list, so it stays valid when the list's rows are replaced.
    Row _selectedRecruitData; // the party that the player wants to join
    LegacyUIListWindow<Row, LegacyUIPartyRecruitListItem> _uiPartyRecruitList;
    LegacyUIPresentBoxPageControl _pageControl;
    // Null until then, so check it before use.
    std::unique_ptr<LegacyUISortFilterPartyRecruit> _uiPartyRecruitSortPopup; // created on first use
};

} // namespace game
