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

// A shader program. Its source begins with optional settings, one per line. After a line "---" follows the fragment
// shader in GLSL ES 3, with a function Shade that returns the colour. For examples, see the built-in shaders in
// ShaderLibrary.cpp; for the available inputs and functions, see the top of ShaderSource.cpp.
//
//     queue 3000              rendering order of its surfaces: 2000 opaque, 3000 transparent
//     blend alpha             none, alpha, add, multiply or premultiplied
//     cull off                back, front or off
//     depth read              write, read or off
//     keywords GLOW SOFT      variants that materials can enable; macros in the code
//     passes 4                number of passes; the macro PASS is the current one
//     default _Cutoff 0.5     default value of a property; otherwise 0, and white for textures
//     ---
//     uniform float _Cutoff;
//     vec4 Shade() { return texture(_MainTex, uv) * _Color; }
class Shader final : public Asset {
public:
    Shader(std::string_view shaderName, std::string_view text);
    ~Shader() override;
    Shader(const Shader&) = delete;

    // Returns a built-in or added shader, or null if not found.
    static std::shared_ptr<const Shader> Find(std::string_view name);
    static void Add(std::shared_ptr<const Shader> shader); // replaces a shader of the same name

    // Returns the error in the source, or an empty string. Invalid shaders render in magenta.
    std::string GetError() const;

    std::int32_t GetRenderQueue() const { return _queue; }
    std::int32_t GetPassCount() const { return _passes; }
    const std::vector<std::string>& GetKeywords() const { return _keywords; }
    std::uint32_t GetKeywordBit(std::string_view keyword) const; // 0 if unknown

    // Called by the renderer.
    static void ForgetAll(); // before the OpenGL context is destroyed
    static constexpr std::uint32_t shadowed = 1u << 27, twoSided = 1u << 28, instanced = 1u << 29, skinned = 1u << 30,
                                   clipped = 1u << 31; // reserved keyword bits
    bool IsSunlit() const { return _isSunlit; }        // whether its surfaces receive shadows
    const ShaderProgram& GetProgram(std::int32_t pass, std::uint32_t keywords) const;
    // Whether the program is already compiled. If not, GetProgram compiles it, which is slow.
    bool HasProgram(std::int32_t pass, std::uint32_t keywords) const;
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
