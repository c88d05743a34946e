cull off
depth off
---
uniform sampler2D _RgbTex; // the curve of each channel: red in the bottom row, then green, then blue
uniform float _Saturation;

float Bend(float value, float row) { return texture(_RgbTex, vec2((value * 255.0 + 0.5) / 256.0, (row + 0.5) / 4.0)).r; }

vec4 Shade() {
    vec4 c = texture(_MainTex, uv);
    vec3 bent = vec3(Bend(c.r, 0.0), Bend(c.g, 1.0), Bend(c.b, 2.0));
    return vec4(mix(vec3(dot(bent, vec3(0.299, 0.587, 0.114))), bent, _Saturation), c.a);
}
