#pragma once

#include "menus/guild/BondMenuListState.h"
#include "menus/guild/members/LegacyUIBondMemberButton.h"
#include "menus/guild/members/LegacyUIBondMenuExplanation.h"
#include "net/message/bond/BondRecruitmentMessages.h"

#include <memory>
#include <vector>

namespace game {

class LegacyUISortFilterBondRecruit;

// The applicants of the guild. A leader approves or refuses each of them.
class BondMenuStateBondApplicant final : public BondMenuListState<UIBondMemberListData, LegacyUIBondMemberButton> {
public:
    BondMenuStateBondApplicant(BondMenuMain& menu, UIBondMenu& menuUI);
    ~BondMenuStateBondApplicant() override;

    void Start(MenuType type) override;
    void Close() override;
    void UpdateButtons() override;
    bool IsAnimation() const override;
    void LocateObjects(float bottom) override;
    void OnRecvEvent(const EventPacketBase& event) override;

    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void OnInputNavigationContext1() override;
    void OnInputNavigationContext2() override { OpenSort(); }

private:
    using Row = UIBondMemberListData;

    void RequestApplications();
    void OnRecvBondApplicationReferenceEvent(const BondApplicationReferenceEvent& event);
    void SortBondApplicationParameter();
    void Select(const Row* row); // shows the applicant's message; null clears it
    void SelectCursorRow();      // does nothing with a touch screen
    void OpenSort();
    void ShowConfirm(const Row& row, bool isApproval);
    void OnRecvBondApplicationApprovalEvent(const BondApplicationApprovalEvent& event);

    std::vector<BondApplicationParameter> _applications;
    Row _selectedApplicant; // the applicant of the last decision
    bool _isApproval = false;
    LegacyUIBondMenuExplanation _explanation;
    std::unique_ptr<LegacyUISortFilterBondRecruit> _sortPopup;
};

} // namespace game
