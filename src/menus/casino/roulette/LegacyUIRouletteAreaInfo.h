#pragma once

#include "engine/scene/Object.h"
#include "ui/widgets/LegacyUIObjectBase.h"

#include <cstdint>

namespace game {

class CustomText;
struct FieldContext;

// Shows the payout of a bet beside the finger that points at it.
class LegacyUIRouletteAreaInfo {
public:
    explicit LegacyUIRouletteAreaInfo(const FieldContext& context);
    ~LegacyUIRouletteAreaInfo() { _root.Destroy(); }
    LegacyUIRouletteAreaInfo(const LegacyUIRouletteAreaInfo&) = delete;

    void SetActive(bool active) { _root.SetActive(active); }
    void SetPosition(engine::Vector3 worldPosition); // shown above this point
    void SetRate(std::int32_t rate);

private:
    const FieldContext& _context;
    LegacyUIObjectBase _root;
    engine::Ref<CustomText> _rateText;
};

} // namespace game
