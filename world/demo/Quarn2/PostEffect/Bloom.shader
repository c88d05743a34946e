cull off
depth off
passes 4
---
uniform sampler2D _ColorBuffer;
uniform float _Intensity, _Threshold;
uniform vec4 _Offset;

#if PASS == 0
vec4 Shade() {
    vec4 c = texture(_MainTex, uv);
    vec3 glow = min(texture(_ColorBuffer, uv).rgb * _Intensity, 1.0);
    return vec4(1.0 - (1.0 - c.rgb) * (1.0 - glow), c.a);
}
#elif PASS == 1
vec4 Shade() {
    vec4 c = texture(_MainTex, uv);
    return vec4(c.rgb + texture(_ColorBuffer, uv).rgb * _Intensity, c.a);
}
#elif PASS == 2
// Keeps areas that are brighter than the threshold, weighted by the difference. Each sample averages 16 pixels.
vec4 Shade() {
    vec2 texel = 1.0 / vec2(textureSize(_MainTex, 0));
    vec3 c = 0.25 * (texture(_MainTex, uv + texel).rgb + texture(_MainTex, uv - texel).rgb +
                     texture(_MainTex, uv + texel * vec2(1.0, -1.0)).rgb +
                     texture(_MainTex, uv + texel * vec2(-1.0, 1.0)).rgb);
    float excess = max(max(c.r, max(c.g, c.b)) - _Threshold, 0.0);
    return vec4(c * excess * excess, 1.0);
}
#else
vec4 Shade() {
    vec3 sum = texture(_MainTex, uv).rgb * 0.20;
    sum += (texture(_MainTex, uv + _Offset.xy).rgb + texture(_MainTex, uv - _Offset.xy).rgb) * 0.18;
    sum += (texture(_MainTex, uv + _Offset.xy * 2.0).rgb + texture(_MainTex, uv - _Offset.xy * 2.0).rgb) * 0.13;
    sum += (texture(_MainTex, uv + _Offset.xy * 3.0).rgb + texture(_MainTex, uv - _Offset.xy * 3.0).rgb) * 0.09;
    return vec4(sum, 1.0);
}
#endif
