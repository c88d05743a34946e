blend alpha
cull off
---
vec4 Shade() { return texture(_MainTex, uv) * _Color * color; }
