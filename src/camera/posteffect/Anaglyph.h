#pragma once

#include "camera/posteffect/StereoEffect.h"

namespace game {

// Lays the pictures of both eyes over each other, in colours of which each glass lets through one eye's.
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

    // How much of an eye's red, green and blue goes into a channel of the result.
    engine::Vector4 leftR, leftG, leftB, rightR, rightG, rightB;

private:
    void UpdateAnaglyphParameter();
    void Draw(const Picture& source, const Picture& target) override;

    AnaglyphMode _anaglyphMode = AnaglyphMode::ColorAnaglyph;
    GlassType _glassType = GlassType::RedCyan;
};

} // namespace game
