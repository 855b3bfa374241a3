in vec2 from;

out vec4 shade;

void main()
{
    shade = vec4(.85 * smoothstep(1., .35, length(from)), 0., 0., 1.);
}
