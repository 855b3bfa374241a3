using Tidehold.Client.Play;
using Tidehold.Engine;

return CommandLine.Run(args, PlayCommand.Run);
