in vec2 uv;
in vec4 color;
in vec2 at;        // from the box's centre, in pixels
flat in vec4 box;  // half width, half height, radius of the corners (negative: a hexagon), blur
flat in vec4 cut;  // a second box is taken out of the first: its offset, how much larger it is, its blur
flat in vec3 treat; // the share of the clock that shows, saturation, light

uniform sampler2D pictures;

out vec4 result;

float distanceToBox(vec2 point, vec2 halfSize, float radius)
{
    vec2 q = abs(point) - halfSize + radius;
    return min(max(q.x, q.y), 0.0) + length(max(q, 0.0)) - radius;
}

float distanceToHexagon(vec2 point, float halfHeight)
{
    vec2 q = abs(point);
    return max(q.y, dot(q, vec2(0.8660254, 0.5))) - halfHeight;
}

// How much of a pixel lies inside an outline; blurred as a bell curve of half the blur does it.
float inside(float distance, float blur)
{
    return blur < 0.5 ? clamp(0.5 - distance, 0.0, 1.0) : 1.0 / (1.0 + exp(3.4 * distance / blur));
}

void main()
{
    float cover = 1.0;
    if (box.x < 1e5) cover = inside(box.z < 0.0 ? distanceToHexagon(at, box.y) : distanceToBox(at, box.xy, box.z), box.w);
    if (cut.z > -1e5)
        cover *= 1.0 - inside(distanceToBox(at - cut.xy, box.xy + cut.z, clamp(box.z + cut.z, 0.0, 1e4)), cut.w);
    if (treat.x < 1.0)
    {
        float angle = fract(atan(at.x, -at.y) / 6.2831853);
        cover *= clamp((treat.x - angle) * 6.2831853 * length(at) + 0.5, 0.0, 1.0);
    }
    vec4 picture = texture(pictures, uv);
    picture.rgb = mix(vec3(dot(picture.rgb, vec3(0.3, 0.59, 0.11))), picture.rgb, treat.y) * treat.z;
    result = picture * vec4(color.rgb * color.a, color.a) * cover;
    // Dithering: long, dark gradients would band.
    result.rgb += (fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) - 0.5) / 255.0 * result.a;
}
