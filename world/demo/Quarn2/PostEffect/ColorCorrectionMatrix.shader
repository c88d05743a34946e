cull off
depth off
---
uniform mat4 _ColorMatrix; // the last row is an offset
vec4 Shade() {
    vec4 c = texture(_MainTex, uv);
    return vec4((vec4(c.rgb, 1.0) * _ColorMatrix).rgb, c.a);
}
