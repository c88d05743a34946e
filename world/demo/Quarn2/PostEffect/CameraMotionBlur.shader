cull off
depth off
blend alpha
---
uniform float _AccumAmount;
vec4 Shade() { return vec4(texture(_MainTex, uv).rgb, _AccumAmount); }
