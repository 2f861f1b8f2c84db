/*
 * Turns the program's arguments into one record that says which scene or studio item to show, in
 * what window, and whether to save a picture. Read first sorts the arguments into plain words and
 * options with a value, then matches the words against the known forms. Anything it can't place
 * makes the whole result null, so callers never get a half-read command line.
 */
using System.Globalization;
using Keepfall.Engine.Desktop;

namespace Keepfall;

/// <summary>What the program was asked to do.</summary>
sealed record CommandLine(bool Studio, string Name, string Detail, int Width, int Height, IReadOnlyList<string> Clicks, Shot? Shot)
{
    const string Start = "start", Home = "mainScene";

    /// <summary>As players start it, not at one of its scenes.</summary>
    public bool StartsGame => Name == Start && !Studio;

    public const string Help = """
        play [SCENE]               starts the game, or goes straight to one of its scenes; a picture begins at home, not at the start
        studio                     lists everything that can be looked at
        studio NAME [DETAIL]       shows one template, rig, effect, sprite or tree by itself

        --shot FILE                saves a picture and ends
        --after SECONDS            when to take it (1)
        --click NAME               first clicks the control of that name; may be given several times
        --size WIDTHxHEIGHT        the window's size (1334x750)

        The game brings its own servers. The settings in artifacts/player/settings.json can name others: "content_address".
        """;

    /// <summary>Nothing when there is something in it that can't be understood.</summary>
    public static CommandLine? Read(string[] args)
    {
        List<string> words = [], clicks = [];
        var file = "";
        var after = 1.0;
        int width = 1334, height = 750;
        for (var i = 0; i < args.Length; i++)
        {
            if (!args[i].StartsWith("--", StringComparison.Ordinal))
            {
                words.Add(args[i]);
                continue;
            }
            // Every option needs a value, so one at the end without it is refused. From here on i
            // points at the value and i - 1 at the option.
            if (++i == args.Length) return null;
            var value = args[i];
            // The patterns also store what they parse. A repeated option overwrites the earlier
            // value, except for clicks and scenes, which are collected below.
            var understood = args[i - 1] switch
            {
                "--shot" => (file = value).Length > 0,
                "--after" => double.TryParse(value, CultureInfo.InvariantCulture, out after) && after >= 0,
                "--click" => value.Length > 0,
                "--scene" => value.Length > 0,
                "--size" => value.Split('x') is [var w, var h] && int.TryParse(w, out width) && int.TryParse(h, out height) && width > 0 && height > 0,
                _ => false,
            };
            if (!understood) return null;
            if (args[i - 1] == "--click") clicks.Add(value);
            // A scene named this way becomes a plain word, so "play --scene X" reads the same as
            // "play X".
            if (args[i - 1] == "--scene") words.Add(value);
        }
        // The clicks come before the wait: with two clicks and --after 1 the picture is taken at 1
        // + 2 * 1 = 3 seconds.
        var shot = file.Length > 0 ? new Shot(file, after + clicks.Count * ClickScript.Pace, width, height) : null;
        return words switch
        {
            [] or ["play"] => new(false, shot is null ? Start : Home, "", width, height, clicks, shot),
            ["play", var scene] => new(false, scene, "", width, height, clicks, shot),
            ["studio"] => new(true, "", "", width, height, clicks, shot),
            ["studio", var name] => new(true, name, "", width, height, clicks, shot),
            ["studio", var name, var detail] => new(true, name, detail, width, height, clicks, shot),
            _ => null,
        };
    }
}
