#pragma once

#include "core/const/ChatTypes.h"

#include <cstdint>
#include <string>
#include <utility>

namespace game {

// Interface of the ticker at the top of the field's screen.
class IServerMessage {
public:
    virtual ~IServerMessage() = default;
    // The message expires at `showEndTicks`; 0: never. Only announcements have an ID; for others it is 0.
    virtual void AddServerMessage(std::string message, ServerMessageType type, std::int64_t showEndTicks,
                                  std::int32_t announceId) = 0;
};

// Passes messages to the ticker. An empty text removes the message of that type.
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
