#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class CustomText;
class MasterDatas;
struct ZephCardBattleContext;

// Shows the names of the turn's buff and debuff, each of which affects some cards.
class LegacyUIZephCardBattleFieldBuff final : public LegacyUIAnimationObjectNew {
public:
    explicit LegacyUIZephCardBattleFieldBuff(const ZephCardBattleContext& context);

    void SetData(std::int32_t buffId, std::int32_t debuffId); // 0 keeps the displayed name

private:
    // A name with a background. The two plates are arranged vertically.
    struct Plate {
        Plate(const ZephCardBattleContext& context, engine::RectTransform& parent, RectTransformAnchor anchor);

        LegacyUIRawImage image;
        engine::Ref<CustomText> text;
    };
    void Show(std::int32_t id, const Plate& plate) const;

    const MasterDatas& _master;
    Plate _buff, _debuff;
};

} // namespace game
