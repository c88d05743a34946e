#pragma once

#include "menus/party/LegacyUIPartyRecruitInformation.h"
#include "menus/party/PartyMenuPage.h"
#include "menus/party/PartyRecruitInfo.h"

#include <memory>
#include <string>

namespace game {

class UISimpleButtonListMenu;
struct PartyRecruitParameter;

// The page on which the player recruits members, either for the party that the player leads or for a new one. The
// recruitment post has a message, the number of members wanted, and an end time.
class PartyStateRecruitInfo final : public PartyMenuPage {
public:
    explicit PartyStateRecruitInfo(UIPartyMenu& menuUI);
    ~PartyStateRecruitInfo() override;

    void Start() override;
    void OnRecvPartyListEvent(PartyListOperationCode operation, const PartyListEvent& event) override;

    void Close() override;
    void Update() override;
    bool IsAnimation() const override;
    void LocateObjects(float bottom) override;
    void SetWidgetsEnabled(bool enabled) override;

    void ShowHints() override;
    void OnInputNavigationMove(const LegacyUIMenuInputNavigationMoveEvent& event) override;
    void OnInputNavigationSubmit() override;

private:
    using Button = LegacyUIPartyRecruitInformation::Button;

    void OnPointerUpButton(Button button);
    void EditMessage();
    void EnterMessage(const std::string& entered);
    void EditNeedCount();
    void ChangeRecruit();
    void EndRecruit();
    void OnRecruitPeriodEnd();
    PartyRecruitParameter CreatePartyRecruitParam() const;
    void OnRecvPartyGetOwnRecruitEvent(const PartyListEvent& event);
    void JoinOwnParty(const PartyListEvent& event);
    void ShowResultMessage(std::int32_t title, std::int32_t text);
    void UpdatePartyRecruitInfo();
    void UpdateSubMenu();

    PartyRecruitInfo _recruitData;
    LegacyUIPartyRecruitInformation _uiPartyRecruitInfo;
    // Contains the buttons for keyboard and gamepad; null with a touch screen.
    std::unique_ptr<UISimpleButtonListMenu> _uiSubMenuList;
};

} // namespace game
