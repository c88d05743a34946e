#pragma once

#include <cstdint>
#include <vector>

namespace game {

class ModelObject;
class MorphTarget;

// Varies the shape of individual monsters by values from -100 to 100. Has no effect on models without the necessary
// morphs.
class MonsterCustom {
public:
    static constexpr std::int32_t IndividualMax = 4;

    explicit MonsterCustom(const ModelObject& modelObject);
    ~MonsterCustom();

    void SetIndividual(std::int32_t index, std::int32_t value);
    std::int8_t GetIndividual(std::int32_t index) const;

private:
    std::vector<MorphTarget> _morphs; // two for each value: one for negative values, one for positive ones
};

} // namespace game
