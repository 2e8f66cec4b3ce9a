precision mediump float;
uniform sampler2D u_texture;
varying lowp vec4 v_color;
#ifdef GL_FRAGMENT_PRECISION_HIGH
varying highp vec2 v_texCoord;
#else
varying mediump vec2 v_texCoord;
#endif

const vec3 ink = vec3(0.231, 0.122, 0.247), pain = vec3(0.8, 0.2, 0.72);
const float shade = 0.05;    // of white's luminance

// The ink lights up, and everything else gets darker by the same amount: a boss under fire is hit five times
// a second and must not flicker. Colours are premultiplied.
void main() {
    vec4 drawn = texture2D(u_texture, v_texCoord), color = drawn * v_color;
    float line = 1.0 - smoothstep(0.06, 0.2, distance(drawn.rgb, ink * drawn.a));
    vec3 darker = sqrt(max(color.rgb * color.rgb - shade * color.a * color.a, 0.0));
    gl_FragColor = vec4(mix(darker, pain * color.a, line * 0.9 * drawn.a), color.a);
}
