#pragma once

#include "menus/config/UIConfigData.h"

#include <vector>

namespace game {

class ConfigData;
class GameConfigData;
class Message;
class SaveData;

// The settings offered by the menu. Reads and writes their values, and provides their texts.
class UIConfigItemDataList {
public:
    enum class ListType { Camera = 0, DrawDetail = 1, Sound = 2, Chat = 3, Other = 4 };

    static std::int32_t GetTitle(ListType type); // message ID
    static std::vector<UIConfigData> Create(ListType type, const Message& message, const SaveData& saveData,
                                            const GameConfigData& gameConfigData);
    static void Store(const UIConfigData& data, ConfigData& configData) {
        Store(data.tag, data.currentValue, configData);
    }
    static void Store(UIConfigData::ConfigTag tag, std::int32_t value, ConfigData& configData);
    static std::int32_t Read(UIConfigData::ConfigTag tag, const ConfigData& configData);
};

} // namespace game
