#pragma once

namespace game {

class FieldMessageResource;
class GameConfigData;
class LegacyUICreator;
class MasterDatas;
class SaveData;
class UserData;

// What the chat is doing; its parts show themselves by it.
enum class ChangingChatStatus {
    Minimum = 0,         // the log is closed
    ShowingKeyboard = 1, // the player types
    Chat = 2,            // the log is open
    Stamp = 3,           // stamps to choose from, in place of the log
    Emotion = 4,         // emotions to choose from
};

// What all parts of the chat share. It outlives them.
struct UIChatContext {
    const FieldMessageResource& message;
    const MasterDatas& masterDatas;
    SaveData& saveData;
    const UserData& userData;
    const GameConfigData& gameConfigData;
    const LegacyUICreator& uiCreator;
};

} // namespace game
