#pragma once

#include "engine/assets/Asset.h"
#include "engine/math/Vector.h"

#include <cstdint>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

struct ShaderProgram;

enum class ShaderBlend { None, Alpha, Add, Multiply, Premultiplied };
enum class ShaderCull { Back, Front, Off };
enum class ShaderDepth { Write, Read, Off };

// A program for the graphics card. Its text begins with settings, one a line, all of them optional; after a line "---"
// comes the code of the fragment stage in GLSL ES 3, with a function Shade that answers the colour. The built-in
// shaders in ShaderLibrary.cpp are examples, and what the code can use stands at the top of ShaderSource.cpp.
//
//     queue 3000              the place of its surfaces in the order of drawing: 2000 solid, 3000 blending
//     blend alpha             none, alpha, add, multiply or premultiplied
//     cull off                back, front or off
//     depth read              write, read or off
//     keywords GLOW SOFT      what a material can switch on; the code sees them as macros
//     passes 4                the code sees the number of its pass as the macro PASS
//     default _Cutoff 0.5     what a property is as long as nobody sets it; else 0, and white for a texture
//     ---
//     uniform float _Cutoff;
//     vec4 Shade() { return texture(_MainTex, uv) * _Color; }
class Shader final : public Asset {
public:
    Shader(std::string_view shaderName, std::string_view text);
    ~Shader() override;
    Shader(const Shader&) = delete;

    // One of the built-in shaders or of those that were added; null when there is none of that name.
    static std::shared_ptr<const Shader> Find(std::string_view name);
    static void Add(std::shared_ptr<const Shader> shader); // in place of an earlier one of that name

    // What is wrong with the text; empty for nothing. A faulty shader draws in a plainly visible magenta.
    std::string GetError() const;

    std::int32_t GetRenderQueue() const { return _queue; }
    std::int32_t GetPassCount() const { return _passes; }
    const std::vector<std::string>& GetKeywords() const { return _keywords; }
    std::uint32_t GetKeywordBit(std::string_view keyword) const; // 0 for one that it doesn't know

    // For the renderer.
    static void ForgetAll(); // the driver is about to go
    static constexpr std::uint32_t shadowed = 1u << 27, twoSided = 1u << 28, instanced = 1u << 29, skinned = 1u << 30,
                                   clipped = 1u << 31; // among the keywords
    bool IsSunlit() const { return _isSunlit; }        // so that shadows may fall on it
    const ShaderProgram& GetProgram(std::int32_t pass, std::uint32_t keywords) const;
    bool HasProgram(std::int32_t pass, std::uint32_t keywords) const; // else the first use takes long
    ShaderBlend GetBlend() const { return _blend; }
    ShaderCull GetCull() const { return _cull; }
    ShaderDepth GetDepth() const { return _depth; }

private:
    void ReadSetting(std::string_view line);
    std::unique_ptr<ShaderProgram> Compile(std::int32_t pass, std::uint32_t keywords, std::string& error) const;

    std::string _code, _settingError;
    std::int32_t _queue = -1, _passes = 1;
    ShaderBlend _blend = ShaderBlend::None;
    ShaderCull _cull = ShaderCull::Back;
    ShaderDepth _depth = ShaderDepth::Write;
    bool _depthIsSet = false, _isSunlit = false;
    std::vector<std::string> _keywords;
    std::vector<std::pair<std::int32_t, Vector4>> _defaults;
    mutable std::map<std::uint64_t, std::unique_ptr<ShaderProgram>> _programs; // by pass and keywords
};

} // namespace engine
