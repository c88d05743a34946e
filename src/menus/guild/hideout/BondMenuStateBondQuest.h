#pragma once

#include "data/player/bond/BondQuestList.h"
#include "menus/guild/BondMenuListState.h"
#include "menus/guild/hideout/LegacyUIBondQuestListItem.h"
#include "menus/quest/LegacyUIQuestInformation.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "ui/panel/UIResourceManager.h"

namespace game {

// Keeps the pictures that a list's cells show; they come before the list.
struct BondQuestIcons {
    UIResourceManager icons{20};
};

// What the guild does together each week, and each member alone each day. Who has done it takes the reward; that of the
// guild is for a leader to take.
class BondMenuStateBondQuest final : private BondQuestIcons,
                                     public BondMenuListState<UIBondQuestData, LegacyUIBondQuestListItem> {
public:
    BondMenuStateBondQuest(BondMenuMain& menu, UIBondMenu& menuUI);
    ~BondMenuStateBondQuest() override;

    void Start(MenuType type) override;
    void Close() override;
    void Update() override;
    bool IsAnimation() const override;
    void LocateObjects(float bottom) override;
    void SetWidgetsEnabled(bool enabled) override;
    void OnRecvEvent(const EventPacketBase& event) override;

    void ShowHints() override;
    void OnInputNavigationContext1() override;

private:
    using Row = UIBondQuestData;

    bool IsGroup() const { return _type == MenuType::BondQuestForGroup; }
    BondQuestProgressList& GetProgressList() {
        return IsGroup() ? _bondQuestList.groupQuestList : _bondQuestList.personalQuestList;
    }
    bool CanReceive() const; // the rewards of this list
    void RequestList();
    void OnRecvBondHideoutEvent(const BondHideoutEvent& event);
    void OnRecvMissionList(const BondHideoutEvent& event);
    void OnRecvReward(const BondHideoutEvent& event);

    std::vector<Row> CreateRows();
    void UpdateBondQuestList();
    void UpdateBondQuestNotice();
    void OnSelectBondQuest(const Row* row);
    void Receive(const Row& row);

    MenuType _type{};
    BondQuestList _bondQuestList;
    std::int32_t _receivedBondId = 0; // whose missions for the player alone are in the list
    std::int32_t _selectedQuestId = 0;
    LegacyUIQuestInformation _information;
};

} // namespace game
