// A pick of striped candy. Like weapons, it points forward from the hand.

#include "world/things/Creatures.h"
#include "world/things/Things.h"
#include "world/tools/Files.h"

namespace world {

// The handle runs along z, from 0.15 behind the origin. The arms of the head start at 0.95 and
// bend back to 0.85 at their tips.
void AddPick(Files& files) {
    constexpr float length = 1.05f, stripe = 0.12f, head = 0.95f;
    const Vector3 low{-0.08f, -0.45f, -0.2f}, high{0.08f, 0.45f, length + 0.1f};
    std::vector<BodyPart> pieces;
    // Stripes start at -0.15, -0.03, 0.09 and so on. Computing each start from the index keeps
    // rounding errors from adding up.
    for (int i = 0; - 0.15f + static_cast<float>(i) * stripe < length; ++i) {
        const float from = -0.15f + static_cast<float>(i) * stripe;
        pieces.push_back({Cone({0, 0, from}, 0.02f, {0, 0, from + stripe}, 0.02f),
                          FromHex(i % 2 == 0 ? 0xFFF4EA : 0xE8607A), Hips, 0.014f, low, high});
    }
    pieces.push_back({Join({Cone({0, 0, head}, 0.042f, {0, 0.2f, head - 0.02f}, 0.03f),
                            Cone({0, 0.2f, head - 0.02f}, 0.03f, {0, 0.38f, head - 0.1f}, 0.008f),
                            Cone({0, 0, head}, 0.042f, {0, -0.2f, head - 0.02f}, 0.03f),
                            Cone({0, -0.2f, head - 0.02f}, 0.03f, {0, -0.38f, head - 0.1f}, 0.008f)},
                           0.02f),
                      FromHex(0xB8E4F0), Hips, 0.016f, low, high});
    Model model;
    // The order matters: parents, the first bone and the track of the clip refer to nodes by
    // index. Hips is node 3, below Root.
    model.nodes = {{"Base", -1, {}}, {"Body", 0, {}}, {"Root", -1, {}}, {"Hips", 2, {}}};
    model.firstBone = 2;
    AddBody(files, "mining_pick", model, pieces);
    // Both keys hold the identity rotation, so the pick keeps still.
    model.clips = {{"idle", true, {0, 1}, {{Track::Rotation, 3, {0, 0, 0, 1, 0, 0, 0, 1}}}}};
    files.Add("animations/actor/mining_pick/common/idle.glb", model.ToGlb());
}

} // namespace world
