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

// A buff or debuff as displayed to the player.
struct UIBattleBuffData {
    explicit UIBattleBuffData(const BattleStatusEffectInfo& effect);

    ParameterEffectType type;
    std::int32_t value;
    std::int32_t remaining; // seconds, hits or actions
};

// A row in the list of buffs, with its effect and remaining duration.
class LegacyUIBattleBuff final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 160, Height = 40;

    // Icon and name of a buff, from the tables in LegacyUIBattleBuffTable.cpp. For some buffs, they depend on the sign
    // of the value.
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
    std::optional<UIBattleBuffData> _buffData; // the displayed buff
};

} // namespace game
