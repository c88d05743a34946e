blend alpha
cull off
depth off
---
vec4 Shade() { return texture(_MainTex, uv) * _Color * color; }
