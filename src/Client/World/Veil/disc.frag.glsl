in vec2 from;

out vec4 shade;

void main()
{
    shade = vec4(.95 * (1. - smoothstep(.2, 1., length(from))), 0., 0., 1.);
}
