#pragma once

#include "app/GlobalData.h"
#include "core/BuildMessage.h"
#include "data/master/MasterDatas.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"
#include "data/player/UserData.h"
#include "field/FieldMain.h"
#include "field/FieldMessageResource.h"
#include "field/net/FieldNetworkReceiver.h"
#include "ui/chat/UILogWindowController.h"

#include <gtest/gtest.h>

namespace game {

// A field whose log has a line "number word0 word1" for each text.
class ReceiverTest : public testing::Test {
protected:
    ReceiverTest() {
        context.messageResource = &messages;
        context.uiLogWindowController = &log;
        context.serverDateTime = DateTime(2024, 5, 8, 12);
        EXPECT_TRUE(config.SetNetworkVersion(143));
    }

    static Message MakeTexts(std::initializer_list<std::int32_t> ids) {
        std::map<std::int32_t, std::string> texts;
        for (const std::int32_t id : ids)
            texts[id] = std::to_string(id) + " <x0> <x1>";
        return BuildMessage(texts);
    }
    using Lines = std::vector<std::string>;
    Lines TakeLines(ChatCategory category) {
        Lines lines;
        for (const LogWindowMessage& message : std::exchange(saveData.chatLogMessages.records, {}))
            lines.push_back(message.speakCategory == category ? message.msg : "of another category: " + message.msg);
        return lines;
    }

    struct GlobalSaveData { // characters look there who the player's own are
        GlobalSaveData() { GlobalData::saveData = std::make_unique<SaveData>(); }
        ~GlobalSaveData() { GlobalData::saveData.reset(); }
    } global;
    SaveData& saveData = *GlobalData::saveData;
    MasterDatas masterDatas;
    UserData userData;
    GameConfigData config;
    FieldMessageResource messages;
    UILogWindowController log{saveData.chatLogMessages};
    FieldMain field;
    FieldContext& context = field.fieldContext;
    FieldNetworkReceiver receiver{field, masterDatas, saveData, userData, config};
};

} // namespace game
