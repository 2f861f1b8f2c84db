using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Driving;

/// <summary>Takes all ways from screen to screen, tries the help on each, and goes back until home is open.</summary>
sealed class WayWalk(GameHost game)
{
    const string Home = nameof(MainWidget);

    /// <summary>The list of modes lies between each of them and home, also when the player hasn't come through it.</summary>
    const string Modes = nameof(PlayModeWidget);

    /// <summary>Seconds in which one screen closes and the next opens.</summary>
    const double Settling = 1.5;

    readonly Dictionary<string, List<Target[]>> ways = [];
    readonly List<string> faults = [];

    static string Screen => ZWidgetBase.current?.Name ?? "";

    static bool IsCovered => ZUITool.instance is not { } ui || !ui.IsAllSCanvasHidden();

    /// <param name="clicks">What leads from the screen to another one, clicked one after the other.</param>
    public void Add(string screen, Target[] clicks)
    {
        if (!ways.TryGetValue(screen, out var known)) ways[screen] = known = [];
        known.Add(clicks);
    }

    /// <param name="depth">How many ways are taken before the way back.</param>
    public async Task Take(int depth)
    {
        await TakeFrom([], depth);
        if (faults.Count > 0) throw new StepFailedException(string.Join('\n', faults));
    }

    async Task TakeFrom(Target[][] path, int depth)
    {
        if (await GoAndReturn(path) is not { } end || path.Length == depth) return;
        foreach (var way in ways.GetValueOrDefault(end) ?? []) await TakeFrom([.. path, way], depth);
    }

    /// <summary>Gives the screen at the end of the path; null when it or the way back is closed.</summary>
    async Task<string?> GoAndReturn(Target[][] path)
    {
        List<string> seen = [Screen];
        try
        {
            foreach (var way in path)
            {
                foreach (var target in way) await game.Hand.Click(target);
                await game.Until(() => Screen != seen[^1] && ZWaitingMask.OPEN_COUNT == 0, $"another screen after {string.Join<Target>(' ', way)}");
                seen.Add(Screen);
                await Settle();
            }
            await game.HelpButtons.Try();
            for (var presses = 4 * seen.Count; Screen != Home || IsCovered; presses--)
            {
                if (presses == 0) throw new StepFailedException("no way leads home");
                var (left, wasCovered) = (Screen, IsCovered);
                await GoBack();
                if (!wasCovered && Screen == left && GameHost.WayOut() is null) throw new StepFailedException("back doesn't leave " + left);
                if (!seen.Contains(Screen) && Screen != Modes) throw new StepFailedException($"the way back leads to {Screen}");
            }
            return seen[^1];
        }
        catch (StepFailedException e)
        {
            faults.Add($"{string.Join(" > ", seen)}: {e.Message}");
            await game.GoBack();
            return null;
        }
    }

    async Task GoBack()
    {
        if (GameHost.WayOut() is { } yes) await game.Hand.Click(yes);
        else await game.Hand.Press([Key.Escape]);
        await Settle();
    }

    async Task Settle()
    {
        var end = Time.ExactUnscaled + Settling;
        while (IsCovered && Time.ExactUnscaled < end) await game.Frame;
    }
}
