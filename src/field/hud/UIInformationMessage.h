#pragma once

#include "core/util/DateTime.h"
#include "field/info/ServerMessenger.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

namespace game {

class CustomText;
class UICanvas;
class UILogWindowController;

// The ticker at the top of the field's screen. It repeats each announcement until that expires, and also adds it to the
// chat log.
class UIInformationMessage final : public IServerMessage {
public:
    UIInformationMessage(UICanvas& canvas, const LegacyUICreator& uiCreator, UILogWindowController& log);
    void Destroy();

    void AddServerMessage(std::string message, ServerMessageType type, std::int64_t showEndTicks,
                          std::int32_t announceId) override;
    void Update(); // once a frame
    void SetActive(bool active);
    void LocateObjects();

private:
    struct ServerMessage {
        ServerMessageType type;
        std::string message;
        std::int64_t showEndTicks; // local time; 0 if the message has no end time
        std::int32_t announceId;
    };

    bool IsScrolling() const { return !_text.empty(); }
    void ShowNext();
    void Show(const ServerMessage* message); // null to show nothing
    float GetTop() const;

    const UICanvas& _uiCanvas;
    UILogWindowController& _log;
    LegacyUIRawImage _backImage;
    engine::Ref<CustomText> _messageText;
    std::string _text; // the current announcement
    bool _isActive = true;
    float _informationWidth = 0, _informationOffset = 0;
    std::vector<ServerMessage> _serverMessageQueue;
    std::size_t _serverMessageIndex = 0; // index of the next announcement
};

} // namespace game
