#include "engine/graphics/ShaderLibrary.h"

namespace engine {
namespace {

constexpr char kPlainCode[] = R"(
---
vec4 Shade() { return texture(_MainTex, uv) * _Color * color; }
)";

constexpr char kUnlitCode[] = R"(
---
vec4 Shade() {
    vec4 c = texture(_MainTex, uv) * _Color * color;
    return vec4(AddFog(c.rgb), c.a);
}
)";

// The default shader of imported models. The emission texture uses the second UV set (uv1).
constexpr char kLitCode[] = R"(
keywords EMISSION UNLIT
default _Cutoff 0
---
uniform float _Cutoff;
#ifdef EMISSION
uniform sampler2D _EmissionMap;
uniform vec4 _Emission;
#endif
vec4 Shade() {
    vec4 c = texture(_MainTex, uv) * _Color * color;
    if (c.a < _Cutoff)
        discard;
#ifndef UNLIT
    c.rgb *= GetLight(normalize(worldNormal));
#endif
#ifdef EMISSION // two lights add up, what a screen shows of them doesn't
    vec3 given = texture(_EmissionMap, uv1).rgb * _Emission.rgb;
    c.rgb = pow(pow(c.rgb, vec3(2.2)) + pow(given, vec3(2.2)), vec3(1.0 / 2.2));
#endif
    return vec4(AddFog(c.rgb), c.a);
}
)";

// Wrapped diffuse lighting keeps the shape of the body visible on its dark side, and soft rim lighting separates it
// from the ground. In dark scenes, characters get additional warm light, so that faces remain visible at night.
//
// The red, green and blue channels of the utility texture are masks for the colours 2 to 4, and the alpha of each
// colour is its strength. Colour 1 tints the rest, except where the mask is white.
constexpr char kCharacterCode[] = R"(
keywords SH_LIGHTING_ENABLED
default _Colors 1 1 1 0
default _UtilityTex 0 0 0 0
default _EmissionMap 0 0 0 0
default _DecalTex0 0 0 0 0
default _DecalPos0 0.5 0.5 0 0
default _DecalArea0 0 0 1 1
default _DecalMat0 1 0 0 1
default _DecalColor0 1 1 1 1
---
uniform sampler2D _UtilityTex, _EmissionMap, _AlphaTex, _DecalTex0;
uniform vec4 _Colors[9], _ShadeAddColor, _DecalPos0, _DecalArea0, _DecalMat0, _DecalColor0;

// The alpha of a dye is its gloss. One that is all zero isn't there.
vec3 Dye(vec3 surface, vec4 dye, float part) {
    return mix(surface, surface * dye.rgb, dye == vec4(0.0) ? 0.0 : part);
}

vec4 Shade() {
    vec4 c = texture(_MainTex, uv) * _Color * color;
    c.a *= texture(_AlphaTex, uv).r;
    vec3 mask = texture(_UtilityTex, uv).rgb;
    float dyed = mask.r + mask.g + mask.b;
    c.rgb = Dye(c.rgb, _Colors[1], clamp(1.0 - dyed, 0.0, 1.0));
    mask *= clamp(3.0 - dyed, 0.0, 1.0);
    c.rgb = Dye(Dye(Dye(c.rgb, _Colors[2], mask.r), _Colors[3], mask.g), _Colors[4], mask.b);

    vec2 place = mat2(_DecalMat0.xy, _DecalMat0.zw) * (uv - _DecalPos0.xy) + 0.5;
    if (all(greaterThanEqual(uv, _DecalArea0.xy)) && all(lessThanEqual(uv, _DecalArea0.zw)) &&
        all(greaterThanEqual(place, vec2(0.0))) && all(lessThanEqual(place, vec2(1.0)))) {
        vec4 decal = texture(_DecalTex0, place) * _DecalColor0;
        c.rgb = mix(c.rgb, decal.rgb, decal.a);
    }

    vec3 normal = normalize(worldNormal);
    float wrapped = max((dot(normal, _SunDirection.xyz) + 0.4) / 1.4, 0.0);
    float lit = wrapped * wrapped * GetSunlight();
    vec3 view = normalize(_CameraPosition.xyz - worldPosition);
    float rim = pow(1.0 - max(dot(normal, view), 0.0), 3.0) * 0.25;
#ifdef SH_LIGHTING_ENABLED
    float dark = max(0.54 - dot(_Ambient[1], vec3(0.33)), 0.0);
    vec3 light = GetAmbient(normal) + dark * vec3(2.0, 1.6, 1.1) + _SunColor.rgb * lit;
#else
    vec3 light = vec3(0.75 + 0.25 * normal.y) + _SunColor.rgb * lit * 0.25;
#endif
    vec3 result = c.rgb * light * (1.0 + rim) + _ShadeAddColor.rgb * _ShadeAddColor.a * (1.0 - lit) * c.rgb;
    return vec4(AddFog(result + texture(_EmissionMap, uv).rgb), c.a);
}
)";

constexpr ShaderText shaderLibrary[] = {
    {"Lit", "", kLitCode},
    {"LitAlpha", "blend alpha", kLitCode},
    {"Lit/Alpha", "blend alpha", kLitCode}, // permanently transparent; to fade, models switch to LitAlpha
    {"Unlit", "", kUnlitCode},
    {"Unlit/Alpha", "blend alpha\ncull off", kUnlitCode},
    {"Unlit/Add", "blend add\ncull off", kPlainCode},
    {"Character", "", kCharacterCode},
    {"CharacterAlpha", "blend alpha\ndepth write", kCharacterCode},
    {"Particle", "blend alpha\ncull off", kPlainCode},
    {"Particle/Add", "blend add\ncull off", kPlainCode},
    // For images and text: glyphs are white, with their shape in the alpha channel.
    {"Canvas", "blend alpha\ncull off\ndepth off", kPlainCode},
    {"Copy", "cull off\ndepth off", "\n---\nvec4 Shade() { return texture(_MainTex, uv); }"},
    {"Error", "cull off", "\n---\nvec4 Shade() { return vec4(1.0, 0.0, 1.0, 1.0); }"},
    {"Shadow", "cull off", "\n---\nvec4 Shade() { return vec4(1.0); }"},
};

} // namespace

std::span<const ShaderText> GetShaderLibrary() { return shaderLibrary; }

} // namespace engine
