#include "character/custom/HumanBoneCustomData.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "world/character/Character.h"

namespace world {
namespace {

struct BoneScale {
    float young, adult, small, tall; // uniform scale factors
    Vector3 thin, fat;
};
constexpr Vector3 same{1, 1, 1};

// Child bones don't inherit the scale, so each bone has its own. Young characters keep a large head, and weight mostly
// affects the waist.
BoneScale GetScale(const std::string& bone) {
    if (bone == "Head")
        return {0.97f, 1.02f, 0.97f, 1.02f, same, same};
    const bool isMiddle = bone == "Hips" || bone.starts_with("Spine");
    const bool isLeg = bone.ends_with("Leg");
    return {0.84f,
            1.1f,
            0.9f,
            1.1f,
            isMiddle || isLeg ? Vector3{0.9f, 1, 0.88f} : same,
            isMiddle ? Vector3{1.18f, 1, 1.24f}
            : isLeg  ? Vector3{1.12f, 1, 1.12f}
                     : same};
}

} // namespace

std::vector<std::uint8_t> MakeBoneScales(const Model& skeleton) {
    game::ByteBuffer buffer;
    game::ByteArrayOutputStream out(buffer);
    out.WriteInt(game::HumanBoneCustomData::Signature);
    out.WriteInt(game::HumanBoneCustomData::Version);
    out.WriteInt(static_cast<std::int32_t>(skeleton.nodes.size()) - skeleton.firstBone);
    for (auto bone = skeleton.nodes.begin() + skeleton.firstBone; bone != skeleton.nodes.end(); ++bone) {
        const BoneScale scale = GetScale(bone->name);
        out.WriteCompressedUTF8(bone->name);
        out.WriteVector3(same * scale.young);
        out.WriteVector3(same * scale.adult);
        for (int age = 0; age < 3; ++age) // the limits are the same for each age
            for (const Vector3& extreme : {same * scale.small, same * scale.tall, scale.thin, scale.fat})
                out.WriteVector3(extreme);
    }
    return buffer.ToArray();
}

} // namespace world
