/*
 * Ties a popup dialog and a server exchange to one state value, which the owner of the scene polls
 * through IsFinished. Start has to come first, since it stores the context that later steps use;
 * until then the menu already counts as finished.
 */
#pragma once

#include "core/state/IScene.h"
#include "field/net/MenuEventReceiver.h"

#include <cstdint>
#include <memory>
#include <string_view>

namespace game {

class UIPopupWindow;
struct AssistantApplicationEvent;
struct AssistantMatchingEvent;
struct FieldContext;

// Menu in which the player offers to help others in their battles.
class ReceiveAssistantMenu final : public IScene, public MenuEventReceiver {
public:
    ReceiveAssistantMenu();
    ~ReceiveAssistantMenu() override;

    void Start(const FieldContext& fieldContext);
    void OnReciveAssistantApplicationEvent(const AssistantApplicationEvent& event);
    void OnRecvAssistantMatchingEvent(const AssistantMatchingEvent& event);

    void Destroy() override;
    void Update() override;
    bool IsFinished() override { return _state == StateId::Null; }

private:
    enum class StateId : std::int32_t { Null = 0, Receive = 2, WaitAlert = 3, WaitEvent = 4 };

    void OnRecvEvent(const EventPacketBase& event) override;
    void ShowConfirm(std::string_view title, std::string_view text);
    void ShowMessage(std::string_view title, std::string_view text);
    void Show(std::shared_ptr<UIPopupWindow> popup);

    StateId _state = StateId::Null;
    // Borrowed from the caller of Start. It has to stay alive until the menu is destroyed, because
    // hiding the connecting icon still needs it.
    const FieldContext* _fieldContext = nullptr;
    std::shared_ptr<UIPopupWindow> _popup; // null while waiting for the server's response
};

} // namespace game
