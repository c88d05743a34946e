#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class CustomText;
class MasterDatas;
struct ZephCardBattleContext;

// Names the buff that helps some cards in this turn, and the debuff that hinders others.
class LegacyUIZephCardBattleFieldBuff final : public LegacyUIAnimationObjectNew {
public:
    explicit LegacyUIZephCardBattleFieldBuff(const ZephCardBattleContext& context);

    void SetData(std::int32_t buffId, std::int32_t debuffId); // 0 keeps the name that is shown

private:
    // A plate with a name. The two plates stand one above the other.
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
