layout(location = 0) in vec3 place;
layout(location = 1) in vec2 atMark;
layout(location = 2) in vec4 markShape;
layout(location = 3) in vec4 markColor;

uniform mat4 viewProjection;

out vec2 at;
flat out vec4 shape;
flat out vec4 color;

void main()
{
    gl_Position = viewProjection * vec4(place, 1);
    at = atMark;
    shape = markShape;
    color = markColor;
}
