#pragma once

#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"

#include <cstdint>
#include <optional>
#include <string>

namespace game {

class CustomText;
class FieldMessageResource;
class Message;
class NumberRawImage;
enum class ParameterEffectType;
enum class UIBattleBuffIconType : std::int32_t;
struct BattleStatusEffectInfo;

// What has an effect on a battler, as the player sees it.
struct UIBattleBuffData {
    explicit UIBattleBuffData(const BattleStatusEffectInfo& effect);

    ParameterEffectType type;
    std::int32_t value;
    std::int32_t remaining; // seconds, hits or actions
};

// A row of the list of effects: what it does, and how long.
class LegacyUIBattleBuff final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 160, Height = 40;

    // What an effect looks like and is called (…Table.cpp). Some are good or bad by their value.
    static UIBattleBuffIconType GetBuffType(ParameterEffectType type, std::int32_t effectValue);
    static std::string GetBuffName(ParameterEffectType type, std::int32_t effectValue, const Message& fieldMessage);

    LegacyUIBattleBuff(engine::RectTransform& parent, const FieldMessageResource& message,
                       const LegacyUICreator& uiCreator);
    void SetBuff(const UIBattleBuffData& data);

private:
    const FieldMessageResource& _message;
    LegacyUIRawImage _iconImage;
    engine::Ref<CustomText> _nameText;
    engine::Ref<NumberRawImage> _timeImage;
    std::optional<UIBattleBuffData> _buffData; // that it shows
};

} // namespace game
