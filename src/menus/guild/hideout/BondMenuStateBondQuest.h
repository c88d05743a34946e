#pragma once

#include "data/player/bond/BondQuestList.h"
#include "menus/guild/BondMenuListState.h"
#include "menus/guild/hideout/LegacyUIBondQuestListItem.h"
#include "menus/quest/LegacyUIQuestInformation.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "ui/panel/UIResourceManager.h"

namespace game {

// Owns the images shown by the list's cells. This is a base class so that they are created before the list.
struct BondQuestIcons {
    UIResourceManager icons{20};
};

// Lists the guild's weekly missions, or the player's daily ones, and claims their rewards. Only leaders can claim those
// of the guild.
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
    bool CanReceive() const; // whether the player may claim the rewards of this list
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
    std::int32_t _receivedBondId = 0; // the guild for which the personal missions were received; 0 to reload them
    std::int32_t _selectedQuestId = 0;
    LegacyUIQuestInformation _information;
};

} // namespace game
