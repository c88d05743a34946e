#include "camera/posteffect/Anaglyph.h"

namespace game {
namespace {

const std::int32_t kAnaglyphWeightIds[] = {engine::GetPropertyId("_LeftR"),  engine::GetPropertyId("_LeftG"),
                                           engine::GetPropertyId("_LeftB"),  engine::GetPropertyId("_RightR"),
                                           engine::GetPropertyId("_RightG"), engine::GetPropertyId("_RightB")};

struct AnaglyphChannels {
    engine::Vector4 red, green, blue;
};

// Returns the weights of the source's red, green and blue for each channel of the result. The caller assigns the
// channels to the eyes. `redGlass`: whether the glasses are red and cyan, instead of green and magenta.
AnaglyphChannels GetAnaglyphChannels(Anaglyph::AnaglyphMode mode, bool redGlass) {
    constexpr engine::Vector4 none{}, red{1, 0, 0, 0}, green{0, 1, 0, 0}, blue{0, 0, 1, 0};
    constexpr engine::Vector4 luma{0.299f, 0.587f, 0.114f, 0}, withoutRed{0, 0.7f, 0.3f, 0};
    constexpr AnaglyphChannels sources[] = {
        {luma, luma, luma}, {luma, luma, luma}, {red, green, blue}, {luma, green, blue}, {withoutRed, green, blue}};
    AnaglyphChannels result = sources[static_cast<int>(mode)];
    if (mode == Anaglyph::AnaglyphMode::TrueAnaglyph) // each eye only uses one channel
        (redGlass ? result.green : result.blue) = none;
    return result;
}

} // namespace

Anaglyph::Anaglyph() : StereoEffect("Quarn2/PostEffect/Anaglyph") { UpdateAnaglyphParameter(); }

void Anaglyph::SetAnaglyphMode(AnaglyphMode mode) {
    _anaglyphMode = mode;
    UpdateAnaglyphParameter();
}

void Anaglyph::SetGlassType(GlassType type) {
    _glassType = type;
    UpdateAnaglyphParameter();
}

void Anaglyph::UpdateAnaglyphParameter() {
    if (_anaglyphMode >= AnaglyphMode::Max || _glassType >= GlassType::Max)
        return;
    const bool redGlass = _glassType == GlassType::RedCyan; // over the left eye; otherwise a green one
    const AnaglyphChannels channels = GetAnaglyphChannels(_anaglyphMode, redGlass);
    leftR = rightG = leftG = rightR = {};
    (redGlass ? leftR : leftG) = redGlass ? channels.red : channels.green;
    (redGlass ? rightG : rightR) = redGlass ? channels.green : channels.red;
    rightB = channels.blue;
}

void Anaglyph::Draw(const Picture& source, const Picture& target) {
    const engine::Vector4 weights[] = {leftR, leftG, leftB, rightR, rightG, rightB};
    for (std::size_t i = 0; i < std::size(weights); ++i)
        material->properties.SetVector(kAnaglyphWeightIds[i], weights[i]);
    StereoEffect::Draw(source, target);
}

} // namespace game
