using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Driving;

/// <summary>Clicks, drags and presses keys at random, to find errors that no script covers.</summary>
static class Monkey
{
    /// <summary>Seconds in which one screen closes and the next opens.</summary>
    const double Settling = 4;

    static readonly Key[] UsefulKeys = [Key.Escape, Key.Escape, Key.Enter, Key.Tab, Key.Space, Key.A, Key.D, Key.S, Key.J, Key.D1, Key.D2, Key.D3, Key.D4];
    static readonly string[] Texts = ["1", "0", "-1", "99999999999", "城堡", "<b>", " ", new('x', 300)];

    /// <summary>Stops at the first logged error, and reports the last actions as lines of a script.</summary>
    public static async Task Play(GameHost game, int actions)
    {
        // A source of its own, so that the game's effects don't change what is clicked.
        var random = new Random(Rng.Range(0, int.MaxValue));
        var errors = game.Errors;
        List<string> done = [];
        App.KeepsRunning = true;
        game.TakeServersAlong();
        while (done.Count < actions && game.Errors == errors)
        {
            done.Add(await Act(game.Hand, random));
            await game.Wait(random.NextDouble() * .4);
            if (Screens().Length > 1 && !await game.Within(Settling, static () => Screens().Length < 2))
                Log.Error($"one lies over the other: {Screens().Join(' ')}");
        }
        App.KeepsRunning = false;
        if (game.Errors == errors) return;
        throw new StepFailedException($"an error was logged at action {done.Count}, after\n  {string.Join("\n  ", done.TakeLast(12))}");
    }

    /// <summary>The open screens, of which each closes the last.</summary>
    static string[] Screens() =>
        [.. from screen in ZUITool.instance?.LoadedUi ?? [] where screen.IsLive() && screen.Object.Active && screen.isMutex select screen.Name];

    static async Task<string> Act(Hand hand, Random random)
    {
        var sight = new Sight();
        var controls = sight.Controls.ToArray();
        random.Shuffle(controls);
        var control = random.Next(10) == 0 ? null : Array.Find(controls, at => sight.Reach(at) is not null);
        var point = control is null ? Anywhere() : sight.Reach(control)!.Value;
        switch (random.Next(100))
        {
            case < 50 when TextInput.User is not null:
                var text = Texts[random.Next(Texts.Length)];
                await hand.Type(text);
                return $"type \"{text}\"";
            case < 70:
                await hand.Click(point);
                return $"click {Pixel(point)}  # {control?.Path}";
            case < 85:
                var to = Anywhere();
                await hand.Drag(point, to);
                return $"drag {Pixel(point)} {Pixel(to)}  # {control?.Path}";
            default:
                var key = UsefulKeys[random.Next(UsefulKeys.Length)];
                await hand.Press([key]);
                return $"key {key}";
        }

        Vector2 Anywhere() => new(random.Next(Screen.Width), random.Next(Screen.Height));

        static string Pixel(Vector2 at) => $"@{at.X:0},{Screen.Height - at.Y:0}";
    }
}
