cull off
depth off
---
vec4 Shade() {
    vec4 c = texture(_MainTex, uv);
    float grey = dot(c.rgb, vec3(0.299, 0.587, 0.114));
    return vec4(mix(vec3(grey * 0.55, grey * 0.38, grey * 0.22), vec3(1.0, 0.94, 0.80), grey), c.a);
}
