#pragma once

#include "engine/scene/Object.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {
class RectTransform;
}

namespace game {

class ConfigData;
class CustomText;
class LegacyUICreator;
enum class ChatType;
struct ChatMessageList;
struct LogWindowMessage;

// Creates the text for the newest lines of the log, with a colour for each type of message.
class LegacyUIChatLogItem {
public:
    static constexpr std::int32_t ViewCountMax = 50;

    LegacyUIChatLogItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator);

    void ChangeChatLogText(const ChatMessageList& log, const ConfigData& config);
    float GetLogTextViewHeight() const { return logTextViewHeight; }

    // Returns whether the settings allow messages of this type. Those of the player's current chat range are always
    // shown.
    static bool canShowChatLog(ChatType type, const ConfigData& config);

private:
    static void AddLine(std::string& text, const LogWindowMessage& line);

    engine::Ref<CustomText> chatLogText;
    float logTextViewHeight = 0;
};

} // namespace game
