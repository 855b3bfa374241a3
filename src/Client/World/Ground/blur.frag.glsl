in vec2 share;

out vec4 soft;

uniform sampler2D picture;
uniform vec2 reach;

void main()
{
    soft = texture(picture, share) * .25;
    for (int i = -1; i <= 1; i += 2)
    {
        soft += .125 * (texture(picture, share + reach * vec2(i, 0)) + texture(picture, share + reach * vec2(0, i)));
        soft += .0625 * (texture(picture, share + reach * vec2(i, i) * .93) + texture(picture, share + reach * vec2(i, -i) * .93));
    }
}
