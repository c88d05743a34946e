#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/channel/UIFieldChannelChange.h"

#include <memory>

namespace game {

// The window to change the channel or play mode, as a field menu.
class ChannelChengeMenu final : public IScene, public MenuEventReceiver {
public:
    ~ChannelChengeMenu() override { Destroy(); }

    void Start(const FieldContext& fieldContext);
    bool GetResult() const { return _changeChannel; } // the server has moved the player to another channel
    UIFieldChannelChange::ChangeModeResult GetChangeModeResult() const { return _changeMode; }
    void OnRecvChannelSelectEvent(const ChannelSelectEvent& event);
    void OnRecvCreateChannelEvent(const ChannelCreateEvent& event);

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return !_channelChange; }

private:
    void OnRecvEvent(const EventPacketBase& event) override;

    std::shared_ptr<UIFieldChannelChange> _channelChange;
    bool _changeChannel = false;
    UIFieldChannelChange::ChangeModeResult _changeMode = UIFieldChannelChange::ChangeModeResult::None;
};

} // namespace game
