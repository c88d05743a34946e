#pragma once

#include "character/runtime/ModelPatience.h"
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

// Greets the player after a login: somebody stands where the player's character is, and shows a card for each of the
// login's presents. The server has given these already.
class LoginBonusMain final : public IScene {
public:
    LoginBonusMain();
    ~LoginBonusMain() override;

    void Start(std::vector<LoginBonusParameter> items, const FieldContext& fieldContext);
    bool OnPointerClickField(); // a tap beside everything closes the card, too; false when that isn't possible now

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    enum class StateId { Null, Load, Update };

    void CreateNavigater();
    bool IsNavigaterLoaded();
    void Init();
    bool IsWaitCloseStampCard();
    bool CloseStampCard();
    void ViewCard(const LoginBonusParameter& item);
    void TakeNext();

    StateId _state = StateId::Null;
    const FieldContext* _fieldContext = nullptr;
    std::vector<LoginBonusParameter> _loginBonusItems;
    std::size_t _loginBonusCount = 0; // how many presents have been shown
    bool _waitCardView = false;       // the next card is about to be shown

    ModelPatience _patience;
    // Shows the cards; null if the tables have nobody, or the model can't be loaded.
    std::shared_ptr<Character> _navigater;
    std::shared_ptr<Character> _player;                  // hidden, as the other one stands there
    std::vector<std::shared_ptr<Character>> _bystanders; // the partner and other players, who are hidden meanwhile
    std::shared_ptr<UITalkWindow> _talkWindow;
    std::shared_ptr<UIFieldLoginBonus> _stampCard;
};

} // namespace game
