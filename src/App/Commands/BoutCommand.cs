/*
 * Gives the server's duel command its action: a game host run with the common options, whose first
 * scene is BoutClient.Prepare and whose script is BoutClient.Play.
 */
using System.CommandLine;
using Keepfall.Driving;
using Keepfall.Duels;

namespace Keepfall.Commands;

/// <summary>Started by servers only.</summary>
static class BoutCommand
{
    public const string Name = "bout";

    public static Command Create()
    {
        var command = new Command(Name, "Plays a duel of two residents for a server.") { Hidden = true };
        command.SetAction(static line => GameHost.Run(CommonOptions.Read(line) with { FirstScene = BoutClient.Prepare }, BoutClient.Play));
        return command;
    }
}
