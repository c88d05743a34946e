cull off
default _Lamp 1 0.66 0.34 0
default _Outside 0
---
uniform vec4 _Lamp;
uniform float _Outside; // see Solid.shader
// Lights both sides of a blade like the ground below. uv.x is the lamplight that it receives in the dark.
vec4 Shade() {
    float dark = max(1.0 - smoothstep(0.3, 0.55, dot(_Ambient[1], vec3(0.33))), _Lamp.a);
    vec3 light = GetLight(vec3(0.0, 1.0, 0.0)) + _Lamp.rgb * uv.x * dark;
    light *= mix(vec3(1.0), sqrt(_FogColor.rgb / vec3(0.72, 0.85, 0.93)), _Outside);
    return vec4(AddFog(color.rgb * _Color.rgb * light), 1.0);
}
