#pragma once

#include "camera/posteffect/StereoEffect.h"

namespace game {

// Combines the images of both eyes into an anaglyph for coloured glasses.
class Anaglyph : public StereoEffect {
public:
    enum class AnaglyphMode {
        TrueAnaglyph = 0,
        GrayAnaglyph = 1,
        ColorAnaglyph = 2,
        HalfColorAnaglyph = 3,
        OptimizedAnaglyph = 4,
        Max = 5,
    };
    enum class GlassType { RedCyan = 0, Trioscopic = 1, Max = 2 }; // Trioscopic is green and magenta

    Anaglyph();

    void SetAnaglyphMode(AnaglyphMode mode);
    void SetGlassType(GlassType type);

    // Weights of an eye's red, green and blue in a channel of the result.
    engine::Vector4 leftR, leftG, leftB, rightR, rightG, rightB;

private:
    void UpdateAnaglyphParameter();
    void Draw(const Picture& source, const Picture& target) override;

    AnaglyphMode _anaglyphMode = AnaglyphMode::ColorAnaglyph;
    GlassType _glassType = GlassType::RedCyan;
};

} // namespace game
