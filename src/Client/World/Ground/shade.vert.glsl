// Flattens what stands on the map onto the level it stands on, along the light.
layout(location = 0) in vec3 position;
layout(location = 2) in float base;

uniform vec4 land; // lower left corner, 1 / size
uniform vec2 fall; // how far a shadow reaches for each unit of height
uniform float onWalls; // 1: only what stands on walls, 0: only the rest

void main()
{
    vec2 at = (position.xz - fall * max(position.y - base, 0.) - land.xy) * land.zw;
    gl_Position = vec4(at * 2. - 1., 0., 1.);
    if ((base > .01) != (onWalls > .5)) gl_Position = vec4(2., 2., 2., 1.);
}
