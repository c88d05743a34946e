#pragma once

namespace game {

class FieldMessageResource;
class GameConfigData;
class LegacyUICreator;
class MasterDatas;
class SaveData;
class UserData;

// The state of the chat, which determines its visible parts.
enum class ChangingChatStatus {
    Minimum = 0,         // the log is closed
    ShowingKeyboard = 1, // the player is typing
    Chat = 2,            // the log is open
    Stamp = 3,           // the list of stamps replaces the log
    Emotion = 4,         // the list of emotes replaces the log
};

// Data shared by all parts of the chat. The owner must keep it until all of them are destroyed.
struct UIChatContext {
    const FieldMessageResource& message;
    const MasterDatas& masterDatas;
    SaveData& saveData;
    const UserData& userData;
    const GameConfigData& gameConfigData;
    const LegacyUICreator& uiCreator;
};

} // namespace game
