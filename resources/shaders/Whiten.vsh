// A figure that was just hit: its lines light up.
attribute vec4 a_position;
attribute vec4 a_color;
attribute vec2 a_texCoord;
uniform mat4 u_matrix;
varying lowp vec4 v_color;
varying highp vec2 v_texCoord;

void main() {
    gl_Position = u_matrix * a_position;
    v_color = a_color;
    v_texCoord = a_texCoord;
}
