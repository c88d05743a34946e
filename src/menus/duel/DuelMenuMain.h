#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "net/message/battle/BattleHelpMessages.h"

#include <cstdint>
#include <memory>
#include <string>

namespace game {

class NetworkControllerForDuel;
class UIPopupWindow;
struct ExitFieldEvent;
struct FieldContext;

// Handles the invitation to a duel, for the challenger as well as the challenged player, until the server warps both to
// the duel's map. The position to return to is stored at the start, and cleared if there is no duel.
class DuelMenuMain final : public IScene, public MenuEventReceiver {
public:
    ~DuelMenuMain() override { Destroy(); }

    void Start(const FieldContext& fieldContext, NetworkControllerForDuel& netPvP, bool isDuelClaimant);
    void SetOtherPC(std::int32_t id, std::string name, std::int32_t level) { _opcData = {id, std::move(name), level}; }
    void OnRecvApplyPvPBattleInfoEvent(const ApplyPvPBattleInfoEvent& event);
    void OnRecvExitFieldEvent(const ExitFieldEvent&) { _isRecvPvPMapChange = true; }

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    enum class StateId {
        Null = 0,
        Request = 1,
        RequestWait = 2,
        ResponseWait = 3,
        Accept = 4,
        AcceptWait = 5,
        EnterBattleWait = 6,
        Cancel = 7,
    };
    struct OPCData {
        std::int32_t id = 0;
        std::string name;
        std::int32_t level = 0; // 0 if unknown
    };

    void OnRecvEvent(const EventPacketBase& event) override;
    void ShowConfirm(std::int32_t text, const std::string& word1 = {});
    void ShowMessage(std::int32_t text); // shows why there is no duel
    void Show(std::shared_ptr<UIPopupWindow> popup);
    std::int32_t TakeAnswer(); // the popup's result; UIPopupWindow::NONE until the player has chosen
    void ClosePopup();
    void Cancel(); // cancels the invitation; the menu closes once the player has closed the popup
    void StateRequestWait();
    void StateResponseWait();
    void StateAcceptWait();
    void StateEnterBattleWait();

    const std::string& GetText(std::int32_t number) const;

    StateId _state = StateId::Null;
    const FieldContext* _fieldContext = nullptr;
    NetworkControllerForDuel* _netPvP = nullptr;
    OPCData _opcData; // the other player
    bool _isRecvDuelReqResult = false, _isRecvPvPMapChange = false;
    ApplyPvPBattleInfoReason _duelReqResult{};
    std::shared_ptr<UIPopupWindow> _uiDuelPopup; // null while no popup is open
};

} // namespace game
