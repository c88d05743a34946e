default _Lamp 1 0.66 0.34 0
default _Outside 0
---
uniform vec4 _Lamp;
uniform float _Outside; // see Solid.shader
// The texture has patterns for grass (red), earth (green) and paving (blue), which uv.y selects from 0 to 1. The
// lamplight is in uv.x.
vec4 Shade() {
    vec3 near = texture(_MainTex, worldPosition.xz * 0.45).rgb, wide = texture(_MainTex, worldPosition.zx * 0.083).rgb;
    float earth = 1.0 - abs(uv.y * 2.0 - 1.0), stone = max(uv.y * 2.0 - 1.0, 0.0);
    float detail = mix(mix(near.r, near.g, earth), near.b, stone) * mix(wide.r, wide.g, 0.5) * 4.0;
    float dark = max(1.0 - smoothstep(0.3, 0.55, dot(_Ambient[1], vec3(0.33))), _Lamp.a);
    vec3 light = GetLight(normalize(worldNormal)) + _Lamp.rgb * uv.x * dark;
    light *= mix(vec3(1.0), sqrt(_FogColor.rgb / vec3(0.72, 0.85, 0.93)), _Outside);
    return vec4(AddFog(color.rgb * mix(1.0, detail, 0.85) * light), 1.0);
}
