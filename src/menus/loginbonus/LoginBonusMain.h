#pragma once

#include "character/runtime/ModelLoadTimeout.h"
#include "core/state/IScene.h"
#include "net/message/item/DeliveryMessages.h"

#include <cstddef>
#include <memory>
#include <vector>

namespace game {

class Character;
class UIFieldLoginBonus;
class UITalkWindow;
struct FieldContext;

// Presents the login bonuses after a login: a character at the player's position shows a card for each of them. The
// server has already granted them.
class LoginBonusMain final : public IScene {
public:
    LoginBonusMain();
    ~LoginBonusMain() override;

    void Start(std::vector<LoginBonusParameter> items, const FieldContext& fieldContext);
    bool OnPointerClickField(); // closes the card on a tap outside; false without a card, or during its animation

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    enum class StateId { Null, Load, Update };

    void CreateNavigater();
    bool IsNavigaterLoaded();
    void Init();
    bool UpdateStampCard(); // returns false when it is closed
    bool CloseStampCard();
    void ViewCard(const LoginBonusParameter& item);
    void TakeNext();

    StateId _state = StateId::Null;
    const FieldContext* _fieldContext = nullptr;
    std::vector<LoginBonusParameter> _loginBonusItems;
    std::size_t _loginBonusCount = 0; // number of presents shown so far
    bool _waitCardView = false;       // the next card is about to appear

    ModelLoadTimeout _partnerTimeout;
    // The character who presents the cards. Null if the master data contains none, or if its model couldn't be loaded.
    std::shared_ptr<Character> _navigater;
    std::shared_ptr<Character> _player;                  // hidden, since _navigater is at the player's position
    std::vector<std::shared_ptr<Character>> _bystanders; // partner and other players, hidden during the scene
    std::shared_ptr<UITalkWindow> _talkWindow;
    std::shared_ptr<UIFieldLoginBonus> _stampCard;
};

} // namespace game
