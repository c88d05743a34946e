cull off
depth off
passes 4
---
uniform sampler2D _CameraDepthTexture, _LowRez;
uniform vec4 _CurveParams; // maximum blur, sharpness tolerance, growth of the blur, and focal distance
uniform vec4 _ClipPlanes;
uniform vec4 _Offsets; // the pixel size of _LowRez

float GetDistance() { // 1 at the far clipping plane
    float depth = texture(_CameraDepthTexture, uv).r;
    return _ClipPlanes.x / (_ClipPlanes.y - depth * (_ClipPlanes.y - _ClipPlanes.x));
}

#if PASS == 0
// Stores the strength of the blur in the alpha channel.
vec4 Shade() {
    float place = GetDistance();
    float confusion = abs(place - _CurveParams.w) / max(place, 1e-6) * _CurveParams.z - _CurveParams.y;
    return vec4(texture(_MainTex, uv).rgb, clamp(confusion, 0.0, _CurveParams.x));
}
#elif PASS == 1
// Ignores sharp pixels, to avoid halos around them.
vec4 Shade() {
    vec2 texel = 1.0 / vec2(textureSize(_MainTex, 0));
    vec4 sum = vec4(0.0);
    float weights = 1e-4;
    for (int i = 0; i < 4; ++i) {
        vec4 c = texture(_MainTex, uv + texel * vec2(i % 2 == 0 ? -1.0 : 1.0, i < 2 ? -1.0 : 1.0));
        sum += vec4(c.rgb * (c.a + 1e-4), c.a);
        weights += c.a + 1e-4;
    }
    return vec4(sum.rgb / weights, sum.a * 0.25);
}
#elif PASS == 2
const vec2 kDisc[12] = vec2[](vec2(-0.326, -0.406), vec2(-0.840, -0.074), vec2(-0.696, 0.457), vec2(-0.203, 0.621),
                              vec2(0.962, -0.195), vec2(0.473, -0.480), vec2(0.519, 0.767), vec2(0.185, -0.893),
                              vec2(0.507, 0.064), vec2(0.896, 0.412), vec2(-0.322, -0.933), vec2(-0.792, -0.598));
vec4 Shade() {
    vec4 sharp = texture(_MainTex, uv);
    if (sharp.a == 0.0)
        return vec4(sharp.rgb, 1.0);
    vec2 radius = _Offsets.xy / vec2(textureSize(_MainTex, 0)) * 2.5 * sharp.a;
    vec3 sum = texture(_LowRez, uv).rgb;
    float weights = 1.0;
    for (int i = 0; i < 12; ++i) {
        vec4 c = texture(_LowRez, uv + kDisc[i] * radius);
        float weight = smoothstep(0.0, 0.1, c.a);
        sum += c.rgb * weight;
        weights += weight;
    }
    return vec4(mix(sharp.rgb, sum / weights, smoothstep(0.0, 0.3, sharp.a)), 1.0);
}
#else
vec4 Shade() { return vec4(texture(_MainTex, uv).aaa, 1.0); }
#endif
