layout(location = 0) in vec3 place;

uniform mat4 viewProjection;

out vec2 at;

void main()
{
    at = place.xz;
    gl_Position = viewProjection * vec4(place, 1.0);
}
