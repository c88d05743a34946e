#pragma once

#include "menus/community/CommunityPage.h"
#include "menus/community/LegacyUIComebackMailItem.h"

namespace game {

struct CommunityContactBlockEvent;

// Lists friends who have been inactive for a long time. The player can invite the selected ones, or all of them, to
// return.
class ComebackMailListMain final : public CommunityListPage<UIComebackMailData, LegacyUIComebackMailItem> {
public:
    ComebackMailListMain(CommunityMenuMain& menu, MenuOverlay& overlay);

    void OnRecvComebackMailEvent(const CommunityContactBlockEvent& event);

    // CommunityPage
    void Open() override;
    void Update() override;
    MenuButtonHints::List GetHints() const override;
    std::int32_t GetConfirmText() override;
    void OnContext1() override { OnPointerUpSendButton(); }

private:
    void UpdateDataList();
    void OnPointerUp(const UIComebackMailData& chosen);
    void OnPointerUpSendButton();
    void SendComebackMail(bool onlySelected);
};

} // namespace game
