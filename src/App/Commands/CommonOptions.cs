/*
 * Defines the options that commands share and turns a parsed command line into the GameOptions
 * from which a game starts. Read gathers the values into one record, and ReadForPlayers builds on
 * it, changing only the default of --player. An option that the current command doesn't have
 * yields its default, so Read serves commands that take only some of them. The static objects are
 * also the keys: a command adds the same object by which Read later looks up the value.
 */
using System.CommandLine;
using System.CommandLine.Parsing;

namespace Keepfall.Commands;

/// <summary>The options that every command takes.</summary>
static class CommonOptions
{
    public static readonly Option<string> Data = new("--data")
    {
        Description = "The player's folder. By default, commands that drive the game take a temporary one.", HelpName = "DIR", Recursive = true,
    };

    public static readonly Option<int?> Seed = new("--seed") { Description = "Seeds all chance, the servers' too.", HelpName = "N", Recursive = true };

    public static readonly Option<PlayerKind> Player = new("--player")
    {
        Description = "What a new account starts with: first begins with the tutorial, new has left it behind, a veteran owns and has unlocked everything.",
        HelpName = "first|new|veteran", Recursive = true,
    };

    public static readonly Option<string> Server = new("--server")
    {
        Description = "Joins the servers at this address instead of starting its own.", HelpName = "ADDRESS", Recursive = true,
    };

    public static readonly Option<string> Was = new("--was")
    {
        Description = "The former address of the --server, under which you have a player there.", HelpName = "ADDRESS", Recursive = true,
    };

    public static readonly Option<(int, int)?> Size = new("--size")
    {
        Description = "The picture's size in pixels (1334x750).", HelpName = "WIDTHxHEIGHT", Recursive = true, CustomParser = ParseSize,
    };

    /// <summary>For commands that run headless by default. Each adds it itself.</summary>
    public static readonly Option<bool> Window = new("--window") { Description = "Plays in the real window, in real time." };

    public static GameOptions Read(ParseResult line)
    {
        // A relative folder is made absolute here, against the directory in which the program was
        // started. A missing --data stays null.
        return new()
        {
            Data = line.GetValue(Data) is { } folder ? Path.GetFullPath(folder) : null,
            Seed = line.GetValue(Seed),
            Player = line.GetValue(Player),
            Server = line.GetValue(Server),
            Was = line.GetValue(Was),
            Window = line.GetValue(Window),
            Size = line.GetValue(Size),
        };
    }

    /// <summary>The same for whoever plays rather than tests: a new account begins at the very start.</summary>
    public static GameOptions ReadForPlayers(ParseResult line) =>
        line.GetResult(Player) is null ? Read(line) with { Player = PlayerKind.First } : Read(line);

    /// <summary>
    /// Splits at a lower-case x and takes exactly two positive whole numbers: 1334x750 gives (1334,
    /// 750), while 1334, 0x750 and 1334x750x2 are refused.
    /// </summary>
    static (int, int)? ParseSize(ArgumentResult given)
    {
        var text = given.Tokens[0].Value;
        if (text.Split('x') is [var w, var h] && int.TryParse(w, out var width) && int.TryParse(h, out var height) && width > 0 && height > 0)
            return (width, height);
        // The null below is also what an omitted --size gives, so only this error tells a
        // malformed size from none.
        given.AddError($"--size: {text} is no size such as 1334x750");
        return null;
    }
}
