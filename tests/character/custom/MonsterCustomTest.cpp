/*
 * Checks that MonsterCustom turns signed values into weights of morph pairs, using a human model
 * that wears a part with such morphs.
 */
#include "character/custom/HumanFixture.h"
#include "character/custom/MonsterCustom.h"

namespace game {
namespace {

class Monster : public HumanFixture {};

TEST_F(Monster, IndividualValuesSetMorphPairs) {
    Wear(BodyPartsType::Top, {"Cus_1", "Cus_2", "Cus_7", "Cus_8"});
    MonsterCustom monster(*model);
    // Index 0 has the pair Cus_1 and Cus_2, and the negative value goes to the second. Index 3 has
    // Cus_7 and Cus_8.
    monster.SetIndividual(0, -30);
    monster.SetIndividual(3, 40);
    EXPECT_EQ(GetWeight(BodyPartsType::Top, "Cus_2"), 30);
    EXPECT_EQ(GetWeight(BodyPartsType::Top, "Cus_1"), 0);
    EXPECT_EQ(GetWeight(BodyPartsType::Top, "Cus_7"), 40);
    EXPECT_EQ(monster.GetIndividual(0), -30);
    EXPECT_EQ(monster.GetIndividual(3), 40);
    monster.SetIndividual(1, 50); // the model has no morphs for index 1
    EXPECT_EQ(monster.GetIndividual(1), 0);
}

} // namespace
} // namespace game
