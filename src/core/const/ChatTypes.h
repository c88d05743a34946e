/*
 * Numbers the chat channels, the categories of chat entries and the sources of server messages.
 */
#pragma once

namespace game {

enum class ChatCategory {
    // Kept at -1 so that the real categories fill 0 to 10 and Max equals their count.
    None = -1,
    Quest = 0,
    Mission = 1,
    Achieve = 2,
    Battle = 3,
    Like = 4,
    JobChange = 5,
    JobLevelUp = 6,
    Item = 7,
    Money = 8,
    FieldBuff = 9,
    ScreenShot = 10,
    Max = 11,
};

enum class ChatType {
    Say = 0,
    Guild = 1,
    System = 2,
    Tell = 3,
    Shout = 4,
    Party = 5,
    Yell = 6,
    Announce = 7,
};

enum class ServerMessageType {
    ServerSystem = 0,
    ClientTutorial = 1,
    ClientSystem = 2,
    AssistantRequest = 3,
    CasinoNumbersInformation = 4,
};

} // namespace game
