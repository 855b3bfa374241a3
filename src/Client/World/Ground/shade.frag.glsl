out vec4 shade;

void main()
{
    shade = vec4(1.);
}
