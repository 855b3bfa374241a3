// Everything on the screen is a quad of a picture, cut to a rounded box.
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 pictureAt;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec2 boxAt;
layout(location = 4) in vec4 boxShape;
layout(location = 5) in vec4 cutShape;
layout(location = 6) in vec3 treatment;

uniform vec2 windowSize;

out vec2 uv;
out vec4 color;
out vec2 at;
flat out vec4 box;
flat out vec4 cut;
flat out vec3 treat;

void main()
{
    gl_Position = vec4(position.x / windowSize.x * 2 - 1, 1 - position.y / windowSize.y * 2, 0, 1);
    uv = pictureAt;
    color = tint;
    at = boxAt;
    box = boxShape;
    cut = cutShape;
    treat = treatment;
}
