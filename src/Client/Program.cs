/*
 * Passes the arguments to PlayCommand.Run through CommandLine.Run, whose result becomes the exit
 * code.
 */
using Tidehold.Client.Play;
using Tidehold.Client.Window;
using Tidehold.Engine;

if (OperatingSystem.IsWindows()) Machine.UseConsoleOfStarter();
return CommandLine.Run(args, PlayCommand.Run, Machine.Complain);
