#pragma once

#include <cstdint>
#include <vector>

namespace game {

class ModelObject;
class MorphTarget;

// What makes an enemy look a little different from others of its kind: values from -100 to 100. A model that lacks the
// morphs for them stays as it is.
class MonsterCustom {
public:
    static constexpr std::int32_t IndividualMax = 4;

    explicit MonsterCustom(const ModelObject& modelObject);
    ~MonsterCustom();

    void SetIndividual(std::int32_t index, std::int32_t value);
    std::int8_t GetIndividual(std::int32_t index) const;

private:
    std::vector<MorphTarget> _morphs; // for each value one for what is below 0, then one for what is above
};

} // namespace game
