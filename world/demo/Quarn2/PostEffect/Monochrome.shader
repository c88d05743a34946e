cull off
depth off
---
vec4 Shade() {
    vec4 c = texture(_MainTex, uv);
    return vec4(vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), c.a);
}
