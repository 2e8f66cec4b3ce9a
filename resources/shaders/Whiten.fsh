precision lowp float;
uniform sampler2D u_texture;
varying lowp float v_opacity;
varying mediump vec2 v_texCoord;

void main() {
    // Colours are multiplied by alpha, so white is the alpha itself.
    gl_FragColor = vec4(texture2D(u_texture, v_texCoord).a * v_opacity);
}
