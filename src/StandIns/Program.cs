/*
 * The backend option decides: QueueCommand runs with its value, JoinCommand without it.
 */
using Tidehold.StandIns;

return CommandLine.Run(args, static arguments =>
    arguments.Option("backend") is { } url ? QueueCommand.Run(url, arguments) : JoinCommand.Run(arguments));
