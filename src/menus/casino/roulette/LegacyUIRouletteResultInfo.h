#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/LegacyUIObjectBase.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

#include <cstdint>

namespace game {

class CasinoUIResourceCache;
class CustomText;
class NumberRawImage;
struct FieldContext;

// Shows the winning number of a roulette game, on a plate in the number's colour.
class LegacyUIRouletteResultInfo {
public:
    LegacyUIRouletteResultInfo(const FieldContext& context, const CasinoUIResourceCache& resources);
    ~LegacyUIRouletteResultInfo() { _root.Destroy(); }
    LegacyUIRouletteResultInfo(const LegacyUIRouletteResultInfo&) = delete;

    void SetRouletteResult(std::int32_t rouletteResult); // also starts the pop-up animation
    void Update();
    void Hide() { _root.SetActive(false); }

private:
    const FieldContext& _context;
    LegacyUIObjectBase _root;
    LegacyUIRawImage _baseImage, _infoBack;
    engine::Ref<NumberRawImage> _numberImage;
    engine::Ref<CustomText> _infoText;
    float _animTimeCount = 0; // seconds
};

} // namespace game
