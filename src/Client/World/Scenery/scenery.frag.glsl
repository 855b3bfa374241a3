in vec3 lit;

out vec4 pixelColour;

void main()
{
    pixelColour = vec4(lit, 1.);
}
