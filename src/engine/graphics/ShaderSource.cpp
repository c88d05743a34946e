/*
 * Supplies the shared GLSL for both stages of a program, with VERTEX choosing between the two
 * halves. The vertex half places each vertex in the world, by bones, by instance or by a single
 * matrix, and passes position, normal, colour and texture coordinates on. The fragment half
 * discards what lies outside the clip rectangle, sets worldNormal and then calls Shade, which the
 * code of each shader defines. That order matters, because GetSunlight reads worldNormal and Shade
 * may call it. Fog and light are applied only where Shade calls their functions.
 */
#include "engine/graphics/ShaderSource.h"

namespace engine {

// _Bones has room for 256 matrices of three rows, indexed by bone or by instance. Skin weights are
// scaled to add up to 1 again after _BoneShare removes some: 0.5 and 0.3 alone become 0.625 and
// 0.375. GetSunlight moves the sampled point 0.03 along the normal, so that surfaces don't shadow
// themselves, and averages four samples to soften edges. Shadows fade from 0.7 to 0.98 of the way
// to the map's border; at 0.8, about 71% of their strength remains. With fog from 10 to 30,
// _FogRange.y is 0.05, so a distance of 20 is half fogged.
const char* const kShaderHead = R"(
precision highp float;
precision highp int;
precision highp sampler2DShadow;

layout(std140) uniform Frame {
    mat4 _ViewProjection;
    mat4 _ShadowMatrix;
    vec4 _CameraPosition; // w is how wide what is right before it gives way
    vec4 _CameraPlanes; // near, far, how many are kept in view, and above what height
    vec4 _SunDirection; // towards it
    vec4 _SunColor;
    vec4 _FogColor; // w is 1 while there is fog
    vec4 _FogRange; // where it begins, and 1 / (end - begin)
    vec4 _Time;     // in seconds
    vec4 _KeptInView[12];
};

uniform vec4 _Color, _MainTex_ST;

#ifdef VERTEX
layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec4 inColor;
layout(location = 2) in vec2 inUv;
layout(location = 3) in vec2 inUv1;
layout(location = 4) in vec3 inNormal;
uniform mat4 _LocalToWorld;
out vec3 worldPosition, _frontNormal;
out vec4 color;
out vec2 uv, uv1, clipPosition;

#if defined(SKINNED) || defined(INSTANCED)
layout(std140) uniform Bones { vec4 _Bones[768]; }; // three rows for each
#endif
#ifdef SKINNED
layout(location = 6) in uvec4 inBones;
layout(location = 7) in vec4 inWeights;
uniform vec4 _BoneShare; // 1 for those of the four that count
#endif

void main() {
#if defined(SKINNED) || defined(INSTANCED)
    vec4 rows[3];
#endif
#ifdef SKINNED
    vec4 weights = inWeights * _BoneShare;
    weights /= max(dot(weights, vec4(1.0)), 1e-5);
    for (uint i = 0u; i < 3u; ++i)
        rows[i] = _Bones[inBones.x * 3u + i] * weights.x + _Bones[inBones.y * 3u + i] * weights.y +
                  _Bones[inBones.z * 3u + i] * weights.z + _Bones[inBones.w * 3u + i] * weights.w;
#endif
#ifdef INSTANCED
    for (int i = 0; i < 3; ++i)
        rows[i] = _Bones[gl_InstanceID * 3 + i];
#endif
#if defined(SKINNED) || defined(INSTANCED)
    vec4 local = vec4(inPosition, 1.0);
    worldPosition = vec3(dot(rows[0], local), dot(rows[1], local), dot(rows[2], local));
    _frontNormal = vec3(dot(rows[0].xyz, inNormal), dot(rows[1].xyz, inNormal), dot(rows[2].xyz, inNormal));
#else
    worldPosition = (_LocalToWorld * vec4(inPosition, 1.0)).xyz;
    _frontNormal = mat3(_LocalToWorld) * inNormal;
#endif
    color = inColor;
    uv = inUv * _MainTex_ST.xy + _MainTex_ST.zw;
    uv1 = inUv1;
    clipPosition = inPosition.xy;
    gl_Position = _ViewProjection * vec4(worldPosition, 1.0);
}
#else
in vec3 worldPosition, _frontNormal;
vec3 worldNormal;
in vec4 color;
in vec2 uv, uv1, clipPosition;
out vec4 _result;
uniform sampler2D _MainTex;
uniform vec4 _Clip;       // left, bottom, right, top
uniform vec3 _Ambient[3]; // from above, from the sides, from below
#ifdef SHADOWED
uniform sampler2DShadow _ShadowMap;
#endif

// How much of the sun arrives: 0 to 1.
float GetSunlight() {
#ifdef SHADOWED
    vec3 place = (_ShadowMatrix * vec4(worldPosition + normalize(worldNormal) * 0.03, 1.0)).xyz * 0.5 + 0.5;
    vec2 side = abs(place.xy * 2.0 - 1.0);
    float reach = 1.0 - smoothstep(0.7, 0.98, max(side.x, side.y)); // shadows fade before the map ends
    if (reach == 0.0)
        return 1.0;
    vec2 texel = 0.7 / vec2(textureSize(_ShadowMap, 0));
    float light = 0.25 * (texture(_ShadowMap, place + vec3(texel.x, texel.y, 0.0)) +
                          texture(_ShadowMap, place + vec3(-texel.x, texel.y, 0.0)) +
                          texture(_ShadowMap, place + vec3(texel.x, -texel.y, 0.0)) +
                          texture(_ShadowMap, place - vec3(texel.x, texel.y, 0.0)));
    return mix(1.0, light, reach);
#else
    return 1.0;
#endif
}
vec3 GetAmbient(vec3 normal) {
    return mix(_Ambient[1], normal.y > 0.0 ? _Ambient[0] : _Ambient[2], abs(normal.y));
}
vec3 GetLight(vec3 normal) {
    return GetAmbient(normal) + _SunColor.rgb * max(dot(normal, _SunDirection.xyz), 0.0) * GetSunlight();
}
vec3 AddFog(vec3 surface) {
    float part = clamp((distance(worldPosition, _CameraPosition.xyz) - _FogRange.x) * _FogRange.y, 0.0, 1.0);
    return mix(surface, _FogColor.rgb, part * _FogColor.w);
}

vec4 Shade();
void main() {
#ifdef CLIPPED
    if (any(lessThan(clipPosition, _Clip.xy)) || any(greaterThan(clipPosition, _Clip.zw)))
        discard;
#endif
    worldNormal = _frontNormal;
#ifdef TWO_SIDED
    if (!gl_FrontFacing)
        worldNormal = -worldNormal;
#endif
    _result = Shade();
}
#endif
)";

} // namespace engine
