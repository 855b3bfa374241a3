// Copies a square of the overview.
in vec2 share;

out vec4 ground;

uniform sampler2D overview;
uniform vec3 area; // lower left corner and size, in shares of the overview

void main()
{
    ground = texture(overview, area.xy + share * area.z);
}
