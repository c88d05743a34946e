/*
 * Turns shader text into OpenGL programs, compiled when a pass and keyword set is first requested.
 * The constructor splits the text at "---": ReadSetting takes the lines above it, and the rest is
 * kept until GetProgram has Compile build a variant from it. Each shader caches its own programs,
 * while one registry holds shaders by name and starts out with the built-in ones. If a setting or
 * the code has an error, GetProgram supplies the Error shader instead. ForgetAll deletes programs,
 * so it has to run while the OpenGL context exists.
 */
#include "engine/graphics/Shader.h"

#include "engine/graphics/Graphics.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/ShaderLibrary.h"
#include "engine/graphics/ShaderProgram.h"
#include "engine/graphics/ShaderSource.h"

#include <algorithm>
#include <sstream>

#include <epoxy/gl.h>

namespace engine {
namespace {

using KnownShaders = std::map<std::string, std::shared_ptr<const Shader>, std::less<>>;

// Refills itself with the built-in shaders whenever it is empty, so also after ForgetAll. Settings
// and code need no separator: "blend alpha" and "\n---" become two lines.
KnownShaders& GetKnownShaders() {
    static KnownShaders shaders;
    if (shaders.empty())
        for (const ShaderText& builtIn : GetShaderLibrary())
            shaders[builtIn.name] =
                std::make_shared<Shader>(builtIn.name, std::string(builtIn.settings) + builtIn.code);
    return shaders;
}

// Leaves the result untouched if no name matches, so the setting keeps its earlier value.
template <class T, std::size_t N>
bool ReadChoice(const std::string& word, const std::pair<const char*, T> (&choices)[N], T& result) {
    for (const auto& [name, value] : choices)
        if (word == name) {
            result = value;
            return true;
        }
    return false;
}

// Returns the handle even if compilation fails, so that Compile can attach and delete it in either
// case.
std::uint32_t CompileShaderStage(std::uint32_t stage, const std::string& text, std::string& error) {
    const std::uint32_t handle = glCreateShader(stage);
    const char* source = text.c_str();
    glShaderSource(handle, 1, &source, nullptr);
    glCompileShader(handle);
    GLint compiled = 0;
    glGetShaderiv(handle, GL_COMPILE_STATUS, &compiled);
    if (!compiled) {
        char log[2048] = "";
        glGetShaderInfoLog(handle, sizeof log, nullptr, log);
        error = log;
    }
    return handle;
}

// The pass takes the upper 32 bits and the keywords the lower: pass 1 with keywords 3 gives
// 0x100000003.
std::uint64_t GetProgramKey(std::int32_t pass, std::uint32_t keywords) {
    return static_cast<std::uint64_t>(pass) << 32 | keywords;
}

void BindShaderBlock(std::uint32_t program, const char* name, std::uint32_t place) {
    const std::uint32_t block = glGetUniformBlockIndex(program, name);
    if (block != GL_INVALID_INDEX)
        glUniformBlockBinding(program, block, place);
}

} // namespace

Shader::Shader(std::string_view shaderName, std::string_view text) {
    name = shaderName;
    while (!text.empty()) {
        // The last line may lack a line break: find then returns npos, and both min calls stop at
        // the end of the text.
        const std::size_t end = std::min(text.find('\n'), text.size());
        std::string_view line = text.substr(0, end);
        text.remove_prefix(std::min(end + 1, text.size()));
        if (line.ends_with('\r'))
            line.remove_suffix(1);
        if (line == "---")
            break;
        ReadSetting(line);
    }
    _code = text;
    _isSunlit = _code.find("GetLight") != std::string::npos || _code.find("GetSunlight") != std::string::npos;
    // Blended surfaces don't write depth unless the text asks for it, as CharacterAlpha does. This
    // waits until all settings are read, because blend and depth can come in either order.
    if (!_depthIsSet && _blend != ShaderBlend::None)
        _depth = ShaderDepth::Read;
    if (_queue < 0)
        _queue = _blend == ShaderBlend::None ? 2000 : 3000;
}

// A shared pointer can keep a shader alive after the OpenGL context is gone, when there is nothing
// left to delete.
Shader::~Shader() {
    if (Graphics::IsRunning())
        for (const auto& [key, program] : _programs)
            glDeleteProgram(program->handle);
}

void Shader::ReadSetting(std::string_view line) {
    std::istringstream words{std::string(line)};
    std::string key, word;
    if (!(words >> key) || key.starts_with("//"))
        return;
    bool known = true;
    if (key == "queue") {
        known = static_cast<bool>(words >> _queue);
    } else if (key == "passes") {
        known = words >> _passes && _passes > 0 && _passes < 256;
        _passes = std::clamp(_passes, 1, 255);
    } else if (key == "blend") {
        constexpr std::pair<const char*, ShaderBlend> choices[] = {{"none", ShaderBlend::None},
                                                                   {"alpha", ShaderBlend::Alpha},
                                                                   {"add", ShaderBlend::Add},
                                                                   {"multiply", ShaderBlend::Multiply},
                                                                   {"premultiplied", ShaderBlend::Premultiplied}};
        known = words >> word && ReadChoice(word, choices, _blend);
    } else if (key == "cull") {
        constexpr std::pair<const char*, ShaderCull> choices[] = {
            {"back", ShaderCull::Back}, {"front", ShaderCull::Front}, {"off", ShaderCull::Off}};
        known = words >> word && ReadChoice(word, choices, _cull);
    } else if (key == "depth") {
        constexpr std::pair<const char*, ShaderDepth> choices[] = {
            {"write", ShaderDepth::Write}, {"read", ShaderDepth::Read}, {"off", ShaderDepth::Off}};
        known = _depthIsSet = words >> word && ReadChoice(word, choices, _depth);
    } else if (key == "keywords") {
        while (words >> word)
            _keywords.push_back(word);
        // Keywords take the bits from 0 in the order listed, so "EMISSION UNLIT" gives 1 and 2.
        // The limit keeps them below the reserved bits, which begin at 27.
        known = _keywords.size() <= 24;
        _keywords.resize(std::min<std::size_t>(_keywords.size(), 24));
    } else if (key == "default") {
        Vector4 value;
        known = static_cast<bool>(words >> word >> value.x);
        words >> value.y >> value.z >> value.w;
        _defaults.emplace_back(GetPropertyId(word), value);
    } else {
        known = false;
    }
    if (!known)
        _settingError = "unknown setting \"" + std::string(line) + "\"";
}

std::shared_ptr<const Shader> Shader::Find(std::string_view name) {
    const auto& shaders = GetKnownShaders();
    const auto found = shaders.find(name);
    return found != shaders.end() ? found->second : nullptr;
}
void Shader::Add(std::shared_ptr<const Shader> shader) { GetKnownShaders()[shader->name] = shader; }

// The caches are emptied first, so that shaders destroyed by the final clear don't delete their
// programs again. Shaders from Add must be added anew, while the built-in ones return with the
// next lookup.
void Shader::ForgetAll() {
    for (const auto& [name, shader] : GetKnownShaders()) {
        for (const auto& [key, program] : shader->_programs)
            glDeleteProgram(program->handle);
        shader->_programs.clear(); // the shader can still be used with a new OpenGL context
    }
    GetKnownShaders().clear();
}

std::uint32_t Shader::GetKeywordBit(std::string_view keyword) const {
    const auto found = std::find(_keywords.begin(), _keywords.end(), keyword);
    return found != _keywords.end() ? 1u << (found - _keywords.begin()) : 0;
}

// Compiles each pass without keywords until one fails, and deletes the programs instead of caching
// them. Code that depends on a keyword isn't covered.
std::string Shader::GetError() const {
    std::string error = _settingError;
    for (std::int32_t pass = 0; pass < _passes && error.empty(); ++pass)
        glDeleteProgram(Compile(pass, 0, error)->handle);
    return error;
}

bool Shader::HasProgram(std::int32_t pass, std::uint32_t keywords) const {
    return _programs.contains(GetProgramKey(pass, keywords));
}

const ShaderProgram& Shader::GetProgram(std::int32_t pass, std::uint32_t keywords) const {
    // Adds an empty entry for a new variant. Whatever fills it stays cached, even the Error
    // program, so a failing variant isn't compiled again on every call.
    std::unique_ptr<ShaderProgram>& program = _programs[GetProgramKey(pass, keywords)];
    if (!program) {
        std::string error = _settingError;
        if (error.empty())
            program = Compile(pass, keywords, error);
        if (!error.empty()) {
            if (program)
                glDeleteProgram(program->handle);
            // Compile stops before linking if it is given a message, so the old one has to go
            // first. The Error shader gets just the keywords that affect where vertices land and
            // what is clipped, so that the magenta shape matches the object.
            error.clear();
            program = Find("Error")->Compile(0, keywords & (instanced | skinned | clipped), error);
        }
    }
    return *program;
}

std::unique_ptr<ShaderProgram> Shader::Compile(std::int32_t pass, std::uint32_t keywords, std::string& error) const {
    std::string head = "#define PASS " + std::to_string(pass) + "\n";
    for (std::size_t i = 0; i < _keywords.size(); ++i)
        if (keywords & 1u << i)
            head += "#define " + _keywords[i] + "\n";
    if (keywords & twoSided)
        head += "#define TWO_SIDED\n";
    if (keywords & instanced)
        head += "#define INSTANCED\n";
    if (keywords & skinned)
        head += "#define SKINNED\n";
    if (keywords & clipped)
        head += "#define CLIPPED\n";
    if (keywords & shadowed)
        head += "#define SHADOWED\n";
    // The macros must come before the shared head, which tests them with #ifdef.
    head += kShaderHead;

    auto program = std::make_unique<ShaderProgram>();
    program->handle = glCreateProgram();
    const std::uint32_t stages[] = {
        CompileShaderStage(GL_VERTEX_SHADER, "#version 300 es\n#define VERTEX\n" + head, error),
        CompileShaderStage(GL_FRAGMENT_SHADER, "#version 300 es\n#define FRAGMENT\n" + head + "#line 1\n" + _code,
                           error)};
    for (const std::uint32_t stage : stages) {
        glAttachShader(program->handle, stage);
        glDeleteShader(stage);
    }
    if (!error.empty())
        return program;
    glLinkProgram(program->handle);
    GLint linked = 0, count = 0;
    glGetProgramiv(program->handle, GL_LINK_STATUS, &linked);
    if (!linked) {
        char log[2048] = "";
        glGetProgramInfoLog(program->handle, sizeof log, nullptr, log);
        error = *log ? log : "does not link";
        return program;
    }

    BindShaderBlock(program->handle, "Frame", 0);
    BindShaderBlock(program->handle, "Bones", 1);
    // The glUniform1i calls below write to the program in use.
    glUseProgram(program->handle);
    program->localToWorld = glGetUniformLocation(program->handle, "_LocalToWorld");
    program->boneShare = glGetUniformLocation(program->handle, "_BoneShare");
    program->clip = glGetUniformLocation(program->handle, "_Clip");
    program->ambient = glGetUniformLocation(program->handle, "_Ambient");
    glGetProgramiv(program->handle, GL_ACTIVE_UNIFORMS, &count);
    std::int32_t unit = 0;
    for (GLint i = 0; i < count; ++i) {
        char uniformName[128];
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(program->handle, static_cast<GLuint>(i), sizeof uniformName, nullptr, &size, &type,
                           uniformName);
        const std::int32_t location = glGetUniformLocation(program->handle, uniformName);
        // Members of uniform blocks have location -1 and are filled through buffers. The other
        // four are set by the renderer, not by materials.
        if (location < 0 || location == program->localToWorld || location == program->boneShare ||
            location == program->clip || location == program->ambient)
            continue;
        if (type == GL_SAMPLER_2D_SHADOW) {
            glUniform1i(location, kShadowMapUnit);
            continue;
        }
        std::string_view plain = uniformName;
        // OpenGL lists an array with an index: _Colors[9] appears as "_Colors[0]" with size 9, but
        // its property is "_Colors".
        plain = plain.substr(0, plain.find('['));
        ShaderUniform uniform{GetPropertyId(plain), location, type, size, -1, {}};
        if (plain == "_Color" || type == GL_SAMPLER_2D)
            uniform.fallback = {1, 1, 1, 1};
        else if (plain == "_MainTex_ST")
            uniform.fallback = {1, 1, 0, 0};
        // A default in the text replaces the fallback chosen above, and the last one wins if a
        // property is repeated. _UtilityTex thus gets 0 instead of white.
        for (const auto& [property, value] : _defaults)
            if (property == uniform.property)
                uniform.fallback = value;
        if (type == GL_SAMPLER_2D) {
            // Units count up from 0 in listing order, and each sampler is told its unit once,
            // here.
            uniform.unit = unit++;
            glUniform1i(location, uniform.unit);
        }
        program->uniforms.push_back(uniform);
    }
    return program;
}

} // namespace engine
