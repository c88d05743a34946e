#pragma once

#include "net/message/battle/BattleStartMessages.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

class BattleMain;

// The available ways to revive the player's character in battle.
enum class BattleReviveType {
    None = 0, // revival isn't possible
    FreeRevive = 1,
    GemRevive = 2,
    LevelFreeRevive = 3, // free up to a certain level of the job
    ItemRevive = 4,
};

// Handles the death of the player's character in a battle: asks the player whether to revive it, and waits for the
// server's decision. The battle continues meanwhile, and can end before the decision.
class BattleRevival {
public:
    enum class Outcome { None, Revived, GivenUp };

    explicit BattleRevival(BattleMain& battle) : _battle(battle) {}

    void Reset(); // call for each new battle
    // Call once per frame after the death, until there is an outcome. The prompt opens as soon as the character lies on
    // the ground.
    Outcome UpdateConfirm();
    // Call once per frame after the server has revived the character. Returns true when it is standing.
    bool UpdateRevival();

    void OnRecvResurrectionChoicesEvent(const ResurrectionChoicesEvent& event); // can precede the displayed death
    void OnRecvResurrectionChoicesReplyEvent(const ResurrectionChoicesReplyEvent& event);

private:
    using ChoiceMode = ResurrectionChoicesEvent::ChoiceMode;
    enum class Step { Fall, ShowConfirm, Reply };
    struct Offer {
        BattleReviveType type = BattleReviveType::None;
        std::string text;
    };

    bool IsDown() const;
    void ShowConfirm();
    Offer ChooseOffer() const;
    void ShowPopup(const Offer& offer);
    void ShowTimeoutMessage();
    void ClosePopup();
    Outcome GiveUp();
    Outcome UpdateOffer();
    Outcome UpdateNotice();
    void SendReply(ResurrectionChoicesReply reply);
    std::string GetTitle() const;

    BattleMain& _battle;
    Step _step = Step::Fall;
    Outcome _outcome = Outcome::None; // the server's decision
    BattleReviveType _reviveType = BattleReviveType::None;
    ChoiceMode _choiceMode = ChoiceMode::Stay;
    ResurrectionChoicesReply _requestedReply{};
    std::int32_t _remainTime = 0; // seconds that the server allows for the decision
    float _switchTime = 0;        // remaining seconds for the decision
    std::int32_t _needGem = 0;
    bool _receivedChoices = false, _timedOut = false;
    bool _hasDied = false;      // whether the death has been displayed; ResurrectionChoicesEvent can arrive before that
    bool _isAskedAgain = false; // revived and defeated again before either was displayed
};

} // namespace game
