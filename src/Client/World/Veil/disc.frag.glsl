in vec2 from;

out vec4 shade;

void main()
{
    shade = vec4(.95 * smoothstep(1., .2, length(from)), 0., 0., 1.);
}
