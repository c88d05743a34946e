#pragma once

namespace game {

class FieldMessageResource;
class GameConfigData;
class LegacyUICreator;
class MasterDatas;
class SaveData;
class UserData;

// The state of the chat, which determines the visible parts.
enum class ChangingChatStatus {
    Minimum = 0,         // the log is closed
    ShowingKeyboard = 1, // the player types
    Chat = 2,            // the log is open
    Stamp = 3,           // stamps to choose from, instead of the log
    Emotion = 4,         // emotions to choose from
};

// Data shared by all parts of the chat. Must outlive them.
struct UIChatContext {
    const FieldMessageResource& message;
    const MasterDatas& masterDatas;
    SaveData& saveData;
    const UserData& userData;
    const GameConfigData& gameConfigData;
    const LegacyUICreator& uiCreator;
};

} // namespace game
