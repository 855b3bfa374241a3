layout(location = 0) in vec3 place;
layout(location = 1) in vec2 shape;
layout(location = 2) in vec4 darkAndMelt;
layout(location = 3) in vec4 mainAndAlpha;
layout(location = 4) in vec4 coverShare;

uniform mat4 viewProjection;

out vec2 uv;
out vec3 dark;
out vec3 main_;
out float melt;
out float alpha;
out float cover;

void main()
{
    uv = shape;
    dark = darkAndMelt.rgb;
    melt = darkAndMelt.a;
    main_ = mainAndAlpha.rgb;
    alpha = mainAndAlpha.a;
    cover = coverShare.x;
    gl_Position = viewProjection * vec4(place, 1.0);
}
