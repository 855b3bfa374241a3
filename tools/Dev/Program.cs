/*
 * Turns the first word of the command line into one development command and hands it the arguments
 * that are left. Each command's Run takes its own options and returns a number, which goes back
 * through CommandLine.Run and becomes the exit code of the process. A missing or unknown word ends
 * in an exception that carries the usage text.
 */
using Tidehold.Dev;
using Tidehold.Dev.Bench;
using Tidehold.Dev.Content;
using Tidehold.Dev.Fuzz;
using Tidehold.Dev.Gallery;
using Tidehold.Dev.Match;
using Tidehold.Dev.Pictures;
using Tidehold.Dev.Playthrough;
using Tidehold.Dev.Survey;

// The indentation of the closing quotes is cut from each line, so the printed text starts at
// "./dev". Commands read their own options, so a changed option or default has to be changed here
// by hand as well: the 200 matches of survey stand both here and in SurveyCommand.
const string Usage = """
    ./dev match              straight into a match with stand-ins; --hero NAME, --spell NAME, --watch (as observer), --server ADDRESS:PORT, --size WxH, --quality plain
    ./dev content            checks every data file and every name in them
    ./dev gallery NAME       shows a hero, unit, effect or screen alone; --out FILE writes a picture
    ./dev pictures           photographs a match into artifacts/pictures; --out FOLDER, --only NAME,NAME, --seed N, --film N
    ./dev playthrough        plays the real programs from the intro into a match and back into it, with real keys; --out FOLDER
    ./dev backdrops          photographs the map into the pictures behind the menus
    ./dev stand-ins          sends nine players to a running server; --server ADDRESS:PORT, --count N
    ./dev simulate           plays a whole match without players, fast; --seed N, --team 1, 3 or 5
    ./dev survey             plays 200 such matches and prints lengths, win rates and what never acted; --matches N, --seed N, --team N (otherwise all sizes), --newcomer beginner or idle (takes a seat of Blue)
    ./dev bench [backend]    prints what a tick, a frame and a client cost, one figure a line; 'fight' alone measures a real team fight, 'room' a tick, 'server' the rooms a core carries and a player's traffic; --minute N (of the match: 8, which 'server' waits for in real time)
    ./dev fuzz               attacks a server with a million hostile messages; --messages N, --seed N
    ./dev publish            writes self-contained folders into artifacts/publish; --out FOLDER, --only NAME,NAME
    ./dev format             puts the code into its form
    """;

// Next takes the command's name off the front, so a command finds only its own options in the same
// object. The last arm also catches null.
return CommandLine.Run(args, arguments => arguments.Next() switch
{
    "match" => MatchCommand.Run(arguments),
    "content" => ContentCommand.Run(),
    "gallery" => GalleryCommand.Run(arguments),
    "pictures" => PicturesCommand.Run(arguments),
    "playthrough" => PlaythroughCommand.Run(arguments),
    "backdrops" => BackdropsCommand.Run(arguments),
    "stand-ins" => JoinCommand.Run(arguments),
    "simulate" => SimulateCommand.Run(arguments),
    "survey" => SurveyCommand.Run(arguments),
    "bench" => BenchCommand.Run(arguments),
    "fuzz" => FuzzCommand.Run(arguments),
    "publish" => PublishCommand.Run(arguments),
    _ => throw new ArgumentException(Usage),
});
