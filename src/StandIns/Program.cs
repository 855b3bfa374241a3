using Tidehold.StandIns;

return CommandLine.Run(args, JoinCommand.Run);
