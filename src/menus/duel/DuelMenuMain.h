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

// From the challenge to a duel until both players leave for it, on either side: who asks, and who is asked. Where the
// player comes back to afterwards is remembered from the start, and forgotten when there is no duel.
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
        std::int32_t level = 0; // 0 when it isn't known
    };

    void OnRecvEvent(const EventPacketBase& event) override;
    void Ask(std::int32_t text, const std::string& word1 = {});
    void Tell(std::int32_t text); // says why there is no duel
    void Show(std::shared_ptr<UIPopupWindow> popup);
    std::int32_t TakeAnswer(); // of the popup; UIPopupWindow::NONE as long as there is none
    void ClosePopup();
    void Cancel(); // the menu stays until the player has read the last text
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
    std::shared_ptr<UIPopupWindow> _uiDuelPopup; // null for none
};

} // namespace game
