#pragma once

#include "core/const/ChatTypes.h"

#include <cstdint>
#include <string>
#include <utility>

namespace game {

// The ticker at the top of the field's screen.
class IServerMessage {
public:
    virtual ~IServerMessage() = default;
    // The message ends at showEndTicks, or with 0 never by itself. Only announcements have an id; others have 0.
    virtual void AddServerMessage(std::string message, ServerMessageType type, std::int64_t showEndTicks,
                                  std::int32_t announceId) = 0;
};

// Whoever has something for the ticker says it here. An empty text takes back the one of that kind.
class ServerMessenger {
public:
    explicit ServerMessenger(IServerMessage& uiInformationMessage) : _uiInformationMessage(uiInformationMessage) {}

    void setServerMessageForServerSystem(std::string message, std::int64_t showEndTicks = 0,
                                         std::int32_t announceId = 0) {
        Add(std::move(message), ServerMessageType::ServerSystem, showEndTicks, announceId);
    }
    void setServerMessageForClientTutorial(std::string message) {
        Add(std::move(message), ServerMessageType::ClientTutorial);
    }
    void setServerMessageForClientSystem(std::string message) {
        Add(std::move(message), ServerMessageType::ClientSystem);
    }
    void setServerMessageForAssistantRequest(std::string message) {
        Add(std::move(message), ServerMessageType::AssistantRequest);
    }
    void setServerMessageForCasinoNumbersInformation(std::string message, std::int64_t showEndTicks) {
        Add(std::move(message), ServerMessageType::CasinoNumbersInformation, showEndTicks);
    }

private:
    void Add(std::string message, ServerMessageType type, std::int64_t showEndTicks = 0, std::int32_t announceId = 0) {
        _uiInformationMessage.AddServerMessage(std::move(message), type, showEndTicks, announceId);
    }

    IServerMessage& _uiInformationMessage;
};

} // namespace game
