#pragma once

#include "data/player/bond/BondSupportList.h"
#include "menus/guild/BondMenuListState.h"
#include "menus/guild/hideout/LegacyUIBondHideoutInfo.h"
#include "menus/guild/hideout/LegacyUIBondSupportInformation.h"
#include "menus/guild/hideout/LegacyUIBondSupportListItem.h"
#include "net/message/bond/BondHideoutMessages.h"

namespace game {

// Lists the hideout's supports (temporary buffs): the active ones, or those that the guild or the player can buy. The
// player first selects all changes in the list, and then confirms them and their total cost.
class BondMenuStateBondHideoutInfo final : public BondMenuListState<UIBondSupportData, LegacyUIBondSupportListItem> {
public:
    BondMenuStateBondHideoutInfo(BondMenuMain& menu, UIBondMenu& menuUI);
    ~BondMenuStateBondHideoutInfo() override;

    void Start(MenuType type) override;
    void Close() override;
    void Update() override;
    void UpdateButtons() override;
    void Leave(std::function<void()> leave) override;
    bool IsAnimation() const override;
    void LocateObjects(float bottom) override;
    void SetWidgetsEnabled(bool enabled) override;
    void OnRecvEvent(const EventPacketBase& event) override;

    void ShowHints() override;
    void OnInputNavigationContext1() override { Decide(); }

private:
    using Row = UIBondSupportData;

    bool IsStatus() const { return _type == MenuType::BondHideoutStatus; }
    bool IsGroup() const { return _type == MenuType::BondSupportGroup; }
    const BondHideoutStatus& GetHideout() const { return _menuUI.context.bondData.hideoutStatus; }
    const BondSupportBuffList& GetSupports() const {
        return IsGroup() ? _bondSupportActiveList.groupSupportList : _bondSupportActiveList.personalSupportList;
    }
    void RequestList();
    void OnRecvBondHideoutEvent(const BondHideoutEvent& event);
    void OnRecvSupportList(const BondHideoutEvent& event);
    void OnRecvSetSupport(const BondHideoutEvent& event);
    void UpdateBondSupportList(); // rebuilds the list from the server's data
    void ShowChanges();           // updates the list with the player's current selection

    std::vector<const Row*> GetChangedRows();
    std::int32_t GetHavePoint() const { return IsGroup() ? GetHideout().groupPoint : GetHideout().personalPoint; }
    std::int32_t GetTotalUsePoint(std::int32_t exceptFor = 0);
    void OnPointerUpButton(const Row& row);
    void Activate(const Row& row);
    void ChangeSupportActive(std::int32_t supportId, bool isActive, std::int32_t units);
    void Decide();
    void SendSetSupport();

    MenuType _type{};
    BondSupportList _bondSupportActiveList;
    std::int32_t _receivedBondId = 0; // the guild for which the personal supports were received; 0 for none
    LegacyUIBondHideoutInfo _hideoutInfo;
    LegacyUIBondSupportInformation _supportInformation;
};

} // namespace game
