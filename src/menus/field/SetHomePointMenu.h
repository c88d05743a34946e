#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"

#include <cstdint>
#include <memory>

namespace game {

class UIPopupWindow;
struct FieldContext;
struct SetHomePointEvent;

// Asks the player whether to respawn at this home point from now on, and sends the choice to the server.
class SetHomePointMenu final : public IScene, public MenuEventReceiver {
public:
    SetHomePointMenu();
    ~SetHomePointMenu() override;

    void Start(const FieldContext& fieldContext, std::int32_t mapId, std::int32_t homePointId);
    void OnRecvSetHomePointEvent(const SetHomePointEvent& event);

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    void OnRecvEvent(const EventPacketBase& event) override;
    enum class StateId : std::int32_t { Null = 0, Select = 2, WaitEvent = 3 };

    void KeepHomePoint() const;

    StateId _state = StateId::Null;
    const FieldContext* _fieldContext = nullptr;
    std::int32_t _mapId = 0, _homePointId = 0;
    std::shared_ptr<UIPopupWindow> _question, _answer; // _answer is shown once the server has responded
    bool _isSet = false;
};

} // namespace game
