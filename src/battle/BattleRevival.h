#pragma once

#include "net/message/battle/BattleStartMessages.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

class BattleMain;

// How the player's character can be revived on the spot.
enum class BattleReviveType {
    None = 0, // not at all
    FreeRevive = 1,
    GemRevive = 2,
    LevelFreeRevive = 3, // the job costs nothing up to some level
    ItemRevive = 4,
};

// What happens when the player's character has died in a battle: the player is asked whether it's to be revived, and
// the server does so or not. The battle goes on meanwhile, and says when it is over.
class BattleRevival {
public:
    enum class Outcome { None, Revived, GivenUp };

    explicit BattleRevival(BattleMain& battle) : _battle(battle) {}

    void Reset(); // for a new battle
    // Once a frame from the death on, until there is an outcome. It begins as soon as the character lies there.
    Outcome UpdateConfirm();
    // Once a frame after the server has revived it. True once it stands.
    bool UpdateRevival();

    void OnRecvResurrectionChoicesEvent(const ResurrectionChoicesEvent& event); // also before the death is seen
    void OnRecvResurrectionChoicesReplyEvent(const ResurrectionChoicesReplyEvent& event);

private:
    using ChoiceMode = ResurrectionChoicesEvent::ChoiceMode;
    enum class Step { Fall, Ask, Reply };
    struct Offer {
        BattleReviveType type = BattleReviveType::None;
        std::string text;
    };

    bool IsDown() const;
    void Ask();
    Offer ChooseOffer() const;
    void ShowPopup(const Offer& offer);
    void TellTimeOut();
    void ClosePopup();
    Outcome GiveUp();
    Outcome UpdateOffer();
    Outcome UpdateNotice();
    void SendReply(ResurrectionChoicesReply reply);
    std::string GetTitle() const;

    BattleMain& _battle;
    Step _step = Step::Fall;
    Outcome _outcome = Outcome::None; // what the server has told
    BattleReviveType _reviveType = BattleReviveType::None;
    ChoiceMode _choiceMode = ChoiceMode::Stay;
    ResurrectionChoicesReply _requestedReply{};
    std::int32_t _remainTime = 0; // seconds that the server gives the player to decide
    float _switchTime = 0;        // how many of these seconds are left
    std::int32_t _needGem = 0;
    bool _receivedChoices = false, _timedOut = false;
    bool _hasDied = false;      // its death has been seen; the server offers the choices before that
    bool _isAskedAgain = false; // it was revived and has fallen again, and neither has been seen yet
};

} // namespace game
