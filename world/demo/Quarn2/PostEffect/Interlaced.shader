cull off
depth off
---
uniform sampler2D _LeftTex, _RightTex;
vec4 Shade() {
    bool left = int(gl_FragCoord.y) % 2 == 0;
    return vec4(left ? texture(_LeftTex, uv).rgb : texture(_RightTex, uv).rgb, 1.0);
}
