cull off
depth off
---
uniform sampler2D _LeftTex, _RightTex;
uniform vec4 _LeftR, _LeftG, _LeftB, _RightR, _RightG, _RightB;
vec4 Shade() {
    vec3 left = texture(_LeftTex, uv).rgb, right = texture(_RightTex, uv).rgb;
    return vec4(dot(left, _LeftR.rgb) + dot(right, _RightR.rgb), dot(left, _LeftG.rgb) + dot(right, _RightG.rgb),
                dot(left, _LeftB.rgb) + dot(right, _RightB.rgb), 1.0);
}
