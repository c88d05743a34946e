#pragma once

#include "engine/math/Vector.h"
#include "engine/scene/Object.h"

#include <cstdint>
#include <vector>

namespace game {

class NumberRawImage;
struct FieldContext;

// Shows medal gains as numbers that rise and fade. Update it once per frame.
class LegacyUICasinoGetMedal {
public:
    explicit LegacyUICasinoGetMedal(const FieldContext& context) : _context(context) {}
    ~LegacyUICasinoGetMedal();
    LegacyUICasinoGetMedal(const LegacyUICasinoGetMedal&) = delete;

    void RequestCreateGetMedalInfo(engine::Vector2 position, std::int32_t medalNum); // from the screen's top left
    void Update();

private:
    struct GetMedalInfo {
        engine::Ref<NumberRawImage> number;
        engine::Vector2 start;
        float time = 0; // seconds
    };

    const FieldContext& _context;
    std::vector<GetMedalInfo> _getMedalInfo;
};

} // namespace game
