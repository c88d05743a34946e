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
    std::size_t _loginBonusCount = 0; // that have been looked at
    bool _waitCardView = false;       // the next one is to be shown

    ModelPatience _patience;
    std::shared_ptr<Character> _navigater;               // null where the tables know nobody, or nobody can be seen
    std::shared_ptr<Character> _player;                  // who makes room
    std::vector<std::shared_ptr<Character>> _bystanders; // and the partner and other players, too
    std::shared_ptr<UITalkWindow> _talkWindow;
    std::shared_ptr<UIFieldLoginBonus> _stampCard;
};

} // namespace game
