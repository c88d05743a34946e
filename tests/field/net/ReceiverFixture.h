/*
 * Sets up a FieldNetworkReceiver with real player data, master tables, message texts and a field,
 * linked to each other through the field context. A test passes events to the receiver, then reads
 * the data back or takes the lines written to the chat log. The save data is the global one, so
 * code that goes through GlobalData and code that goes through the context see the same object.
 */
#pragma once

#include "app/GlobalData.h"
#include "character/avatar/UpdateAvatar.h"
#include "character/load/CharacterLoader.h"
#include "character/runtime/Character.h"
#include "character/runtime/CharacterManager.h"
#include "character/runtime/CharacterShadowManager.h"
#include "core/BuildMessage.h"
#include "core/sound/SoundManager.h"
#include "data/master/MasterDatas.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/app/Engine.h"
#include "field/FieldMain.h"
#include "field/FieldResource.h"
#include "field/MapManager.h"
#include "field/net/FieldNetworkReceiver.h"
#include "ui/chat/UILogWindowController.h"

#include <gtest/gtest.h>

namespace game {

// Provides a field with a chat log, and messages whose text is "ID word0 word1".
class ReceiverTest : public testing::Test {
protected:
    static constexpr std::int32_t kPlayer = 100, kPartner = 101; // IDs of the player's own characters

    ReceiverTest() {
        context.messageResource = &messages;
        context.uiLogWindowController = &log;
        // A fixed clock keeps time limits repeatable: a period that ended on 7 May 2024 is over,
        // and one of 60 seconds runs out when a test moves the clock.
        context.serverDateTime = DateTime(2024, 5, 8, 12);
        context.characterManager = &characters;
        context.masterDatas = &masterDatas;
        context.saveData = &saveData;
        context.userData = &userData;
        context.gameConfigData = &config;
        context.mapManager = &map;
        field.fieldContext.updateAvatar = &updateAvatar;
        // EXPECT is used because the ASSERT macros return from the function, which a constructor
        // does not allow.
        EXPECT_TRUE(config.SetNetworkVersion(143));
    }

    // With the words "Mira" and "6", text 3001 reads "3001 Mira 6". An empty word still leaves the
    // space before it.
    static Message MakeTexts(std::initializer_list<std::int32_t> ids) {
        std::map<std::int32_t, std::string> texts;
        for (const std::int32_t id : ids)
            texts[id] = std::to_string(id) + " <x0> <x1>";
        return BuildMessage(texts);
    }
    using Lines = std::vector<std::string>;
    // Empties the log, so each call returns the lines written since the last one. A line of
    // another category is kept and marked, which makes the caller's comparison fail and show its
    // text.
    Lines TakeLines(ChatCategory category) {
        Lines lines;
        for (const LogWindowMessage& message : std::exchange(saveData.chatLogMessages.records, {}))
            lines.push_back(message.speakCategory == category ? message.msg : "of another category: " + message.msg);
        return lines;
    }

    struct Globals { // characters look up the player's own IDs in the global data
        Globals() {
            SoundManager::Initialize();
            GlobalData::saveData = std::make_unique<SaveData>();
            // Takes the save data by reference, so that object must already exist.
            TextUtil::Initialize(*GlobalData::saveData);
            GlobalData::fieldResource = std::make_unique<FieldResource>();
        }
        ~Globals() {
            GlobalData::fieldResource.reset();
            GlobalData::saveData.reset();
            SoundManager::Terminate();
        }
    };

    // Members are built in this order and destroyed in reverse. Globals must come before saveData,
    // which refers to the object it creates, and log, loader, updateAvatar and receiver must come
    // after the members passed to them. Moving globals further down would bind saveData to an
    // empty pointer.
    engine::Engine engine{{}};
    Globals globals;
    SaveData& saveData = *GlobalData::saveData;
    MasterDatas masterDatas;
    UserData userData;
    GameConfigData config;
    FieldMessageResource messages;
    UILogWindowController log{saveData.chatLogMessages};
    FieldMain field;
    FieldContext& context = field.fieldContext;
    CharacterManager characters;
    CharacterShadowManager shadows;
    MapManager map;
    CharacterLoader loader{shadows, map, masterDatas, saveData};
    UpdateAvatar updateAvatar{loader};
    FieldNetworkReceiver receiver{field, masterDatas, saveData, userData, config};
};

} // namespace game
