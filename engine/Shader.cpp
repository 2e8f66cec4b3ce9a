/*
 * Turns shader sources into GL programs and keeps shared shaders by key. Creating a shader stores
 * its text and makes no GL call; use() builds the program when the context's generation differs
 * from the one it was built for. The sources are therefore kept for the shader's whole life. A
 * failed build is logged, not returned to the caller.
 */
#include "engine/Shader.h"

#include "engine/Files.h"
#include "engine/Log.h"
#include "engine/Renderer.h"

#include <GLES2/gl2.h>
#include <unordered_map>

namespace engine {

namespace {

// The position in this array is the attribute's index in GL, so the order must match the vertex
// layout that is fed to it.
constexpr const char* attributes[] = {"a_position", "a_color", "a_texCoord"};

// Texture coordinates are highp if possible: with 16 bits, a step in an atlas of 2048 can be a whole point.
constexpr const char* defaultVertexSource = R"(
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
})";

// Fragment shaders in GLSL ES have no default precision for floats, so one must be declared.
constexpr const char* defaultFragmentSource = R"(
precision lowp float;
varying vec4 v_color;
#ifdef GL_FRAGMENT_PRECISION_HIGH
varying highp vec2 v_texCoord;
#else
varying mediump vec2 v_texCoord;
#endif
uniform sampler2D u_texture;

void main() { gl_FragColor = v_color * texture2D(u_texture, v_texCoord); })";

std::unordered_map<std::string, Ptr<Shader>>& shadersByKey() {
    // Never freed, so these shaders' destructors don't call GL while the process exits.
    static auto& shaders = *new std::unordered_map<std::string, Ptr<Shader>>{
        {defaultShaderKey, Shader::create(defaultVertexSource, defaultFragmentSource)}};
    return shaders;
}

// Errors are not looked at here: a stage that fails makes linking fail, which compile() reports.
unsigned compileStage(GLenum stage, const std::string& source) {
    unsigned shader = glCreateShader(stage);
    const char* text = source.c_str();
    glShaderSource(shader, 1, &text, nullptr);
    glCompileShader(shader);
    return shader;
}

}

Shader::Shader(std::string vertexSource, std::string fragmentSource)
    : vertexSource(std::move(vertexSource)), fragmentSource(std::move(fragmentSource)) {}

Shader::~Shader() {
    // After a context loss the number is void, or may belong to another program in the new
    // context.
    if (program && generation == Renderer::generation()) glDeleteProgram(program);
}

Ptr<Shader> Shader::create(std::string vertexSource, std::string fragmentSource) {
    return adopt(new Shader(std::move(vertexSource), std::move(fragmentSource)));
}

Ptr<Shader> Shader::createFromFiles(const std::string& vertexFile, const std::string& fragmentFile) {
    auto vertexSource = Files::shared().read(vertexFile), fragmentSource = Files::shared().read(fragmentFile);
    if (!vertexSource || !fragmentSource) {
        log("Can't read the shader " + vertexFile + ", " + fragmentFile);
        return nullptr;
    }
    return create(*vertexSource, *fragmentSource);
}

Shader* Shader::cached(const std::string& key) {
    auto found = shadersByKey().find(key);
    return found == shadersByKey().end() ? nullptr : found->second.get();
}

// Replacing a key drops the map's reference to the earlier shader, so a pointer from cached() may
// not outlast this.
void Shader::cache(const std::string& key, const Ptr<Shader>& shader) { shadersByKey()[key] = shader; }

void Shader::use(const float* matrix) {
    if (generation != Renderer::generation()) compile();
    // Must come before the matrix, since glUniform calls act on the program in use.
    glUseProgram(program);
    glUniformMatrix4fv(matrixLocation, 1, GL_FALSE, matrix);
}

void Shader::compile() {
    // Set before the outcome is known, so a broken shader is compiled and logged once for each
    // context, not at each use.
    generation = Renderer::generation();
    program = glCreateProgram();
    for (auto [stage, source] :
         {std::pair{GL_VERTEX_SHADER, &vertexSource}, {GL_FRAGMENT_SHADER, &fragmentSource}}) {
        unsigned shader = compileStage(stage, *source);
        glAttachShader(program, shader);
        glDeleteShader(shader);    // lives on in the program
    }
    // Takes effect at the next link, so it has to come before glLinkProgram(); uniform locations
    // exist only after it.
    for (int i = 0; i < 3; ++i) glBindAttribLocation(program, i, attributes[i]);
    glLinkProgram(program);
    matrixLocation = glGetUniformLocation(program, "u_matrix");

    int linked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &linked);
    if (linked) return;
    char reason[512] = "";
    glGetProgramInfoLog(program, sizeof(reason), nullptr, reason);
    log(std::string("A shader does not compile: ") + reason);
}

}
