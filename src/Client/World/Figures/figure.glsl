// What one figure is drawn with: first its look, then three rows for each joint.
const int JOINTS = 5;
uniform vec4 figure[JOINTS + 3 * 40];

#define SIDE_COLOUR figure[0].rgb
#define RIM figure[0].a
#define WASH figure[1]
#define OUTLINE figure[2]
#define OUTLINE_WIDTH figure[3].x
#define SHOWN figure[3].y
#define LIT figure[3].z
#define FLASH figure[3].w
#define SEEN figure[4].x
#define DEPTH_BIAS figure[4].y
