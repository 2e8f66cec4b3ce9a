precision mediump float;
uniform sampler2D u_texture;
varying lowp vec4 v_color;
varying mediump vec2 v_texCoord;

const vec3 ink = vec3(0.231, 0.122, 0.247);
const float glow = 0.05;    // of white's luminance: a boss under fire flashes five times a second

// The ink lights up; all else grows paler by so little that it is no strobe. Colours are multiplied by alpha, so white
// is the alpha itself.
void main() {
    vec4 drawn = texture2D(u_texture, v_texCoord), color = drawn * v_color;
    float line = 1.0 - smoothstep(0.06, 0.2, distance(drawn.rgb, ink * drawn.a));
    vec3 paler = min(sqrt(color.rgb * color.rgb + glow * color.a * color.a), color.a);
    gl_FragColor = vec4(mix(paler, vec3(color.a), line * 0.9 * drawn.a), color.a);
}
