cull off
---
// Both sides of a blade are lit as the ground below it.
vec4 Shade() { return vec4(AddFog(color.rgb * _Color.rgb * GetLight(vec3(0.0, 1.0, 0.0))), 1.0); }
