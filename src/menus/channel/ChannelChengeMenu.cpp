/*
 * Hosts the channel window as a scene: Start creates it, Update polls it and tears it down once it
 * has finished, and server replies are noted here before the window gets them.
 */
#include "menus/channel/ChannelChengeMenu.h"

#include "net/message/social/ChatMessages.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/panel/UIGlobal.h"

namespace game {

void ChannelChengeMenu::Start(const FieldContext& fieldContext) {
    _channelChange = UIGlobal::uiManager->instantiateAndAdd(std::make_shared<UIFieldChannelChange>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_SIMPLE_SCREEN_MENU), fieldContext));
}

void ChannelChengeMenu::Update() {
    if (!_channelChange->IsFinished())
        return;
    // The result must be copied before Destroy drops the window.
    _changeMode = _channelChange->GetChangeModeResult();
    Destroy();
}

void ChannelChengeMenu::Destroy() {
    // Clearing the pointer first makes IsFinished true and turns a repeated call, such as the one
    // from the destructor, into a no-op.
    if (const auto window = std::exchange(_channelChange, nullptr))
        window->setDestroyImmediately();
}

void ChannelChengeMenu::OnRecvEvent(const EventPacketBase& event) {
    Receive<&ChannelChengeMenu::OnRecvChannelSelectEvent, &ChannelChengeMenu::OnRecvCreateChannelEvent>(event);
}

void ChannelChengeMenu::OnRecvChannelSelectEvent(const ChannelSelectEvent& event) {
    _changeChannel |= event.result == ChannelSelectEvent::ChannelSelectResult::Success;
    _channelChange->OnRecvChannelSelectEvent(event);
}

void ChannelChengeMenu::OnRecvCreateChannelEvent(const ChannelCreateEvent& event) {
    _changeChannel |= event.result == ChannelCreateEvent::ChannelCreateResut::Success;
    _channelChange->OnRecvCreateChannelEvent(event);
}

} // namespace game
