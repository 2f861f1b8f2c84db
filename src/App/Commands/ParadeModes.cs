using Keepfall.ContentBuilder;
using Keepfall.Driving;
using Keepfall.Engine;
using Keepfall.Game;
using Keepfall.Levels;
using Keepfall.LocalServer;

namespace Keepfall.Commands;

/// <summary>Tries cards and parts in a mode: each against its opponents until it does something there, compared with the same fight without it.</summary>
sealed class ParadeModes(ParadeMode mode, int seed)
{
    /// <summary>Fights against each opponent before what only acts when somebody comes near or hits it counts as doing nothing.</summary>
    const int Chances = 6;

    /// <summary>Fights with and without an entry that must all differ in the same way.</summary>
    const int Repeats = 4;

    /// <summary>How often all of that is tried anew. In the ball game a helper is soon knocked out, and with him what a card does for him.</summary>
    const int Rounds = 3;

    /// <summary>Seconds by which each fight begins later than the one before.</summary>
    const float Delay = .7f;

    readonly Dictionary<(int Level, int Skill, string Aim, int Number), ModeTally> controls = [];

    /// <summary>Prints a line for each. Throws when one does nothing and the player isn't warned, or when there is an error.</summary>
    public void Show(GameHost game, IEnumerable<ParadeEntry> entries)
    {
        Tables.Open(ProjectContent.Bundles);
        List<int> failed = [];
        foreach (var entry in entries.Where(mode.Has))
        {
            if (App.Quitting) return;
            var errors = game.Errors;
            var warned = entry.Kind == ParadeEntry.Kinds.Skill && GamePara.IsIdleIn(GamePara.GetSkillConfig(entry.Id), mode.Name);
            var (level, aim, did) = FightCommands.Unseen(() =>
            {
                var tried = Try(entry, first: 0);
                return tried.Did.Count > 0 || warned
                    ? tried
                    : TryAgain(entry) ?? Enumerable.Range(1, Rounds).Select(round => Try(entry, first: round * Chances))
                        .FirstOrDefault(static other => other.Did.Count > 0, tried);
            });
            FightCommands.Print(new
            {
                entry.Id, Kind = $"{entry.Kind}".ToLowerInvariant(), entry.Name, Mode = mode.Name, Acts = did.Count > 0, Did = did, Level = level, Aim = aim,
                Warned = warned ? true : (bool?)null, Errors = game.Errors - errors,
            });
            if (did.Count == 0 && !warned || game.Errors > errors) failed.Add(entry.Id);
            // Only parts share them.
            foreach (var key in controls.Keys.Where(key => key.Skill == entry.Id)) controls.Remove(key);
        }
        if (failed.Count > 0) throw new StepFailedException($"{mode.Name}: {failed.Count} do nothing or fail: {string.Join(", ", failed)}");
    }

    /// <param name="first">The number of the first fight. Others have other chances.</param>
    (int Level, string? Aim, List<string> Did) Try(ParadeEntry entry, int first)
    {
        var aims = entry.Kind == ParadeEntry.Kinds.Skill ? ModeScene.Aims : ModeScene.Aims[..1];
        (int, string?, List<string>)? indirect = null;
        foreach (var aim in aims)
            foreach (var level in mode.Levels)
            {
                var (isArmed, hasFought, did) = Compare(entry, level, aim, first);
                if (hasFought) return (level, aim, did);
                if (did.Count > 0) indirect ??= (level, aim, did);
                // What has a weapon may still hit somebody else.
                if (indirect is { } found && !isArmed) return found;
            }
        return indirect ?? (mode.Levels[0], null, []);
    }

    /// <summary>A fight that merely took another course differs too, so what the entry's own units didn't do themselves must show in several.</summary>
    (bool IsArmed, bool HasFought, List<string> Did) Compare(ParadeEntry entry, int level, string aim, int first)
    {
        List<ModeTally> with = [], without = [];
        List<string> did;
        do
        {
            var number = first + with.Count;
            var tally = Play(entry, level, aim, number, isControl: false);
            if (tally.HasFought) return (tally.IsArmed, true, tally.Own);
            with.Add(tally);
            without.Add(ControlOf(entry, level, aim, number));
            did = ModeTally.Compare(with, without);
        }
        while (did.Count > 0 && with.Count < Repeats);
        return (with[0].IsArmed, false, did);
    }

    /// <summary>Other fights, in which only what the entry's own units do counts.</summary>
    (int Level, string? Aim, List<string> Did)? TryAgain(ParadeEntry entry)
    {
        for (var chance = 1; chance < Chances; chance++)
            foreach (var level in mode.Levels)
            {
                var tally = Play(entry, level, ModeScene.Aims[0], chance, isControl: false);
                if (tally.HasFought) return (level, ModeScene.Aims[0], tally.Own);
            }
        return null;
    }

    /// <summary>All parts share a control fight, in which the castle has none of them. That of a card has a cast that does nothing.</summary>
    ModeTally ControlOf(ParadeEntry entry, int level, string aim, int number)
    {
        var key = (level, entry.Kind == ParadeEntry.Kinds.Skill || ParadeMode.IsExtension(entry) ? entry.Id : 0, aim, number);
        if (!controls.TryGetValue(key, out var control))
            controls[key] = control = Play(entry, level, aim, number, isControl: true);
        return control;
    }

    ModeTally Play(ParadeEntry entry, int level, string aim, int number, bool isControl) =>
        ModeScene.Play(mode.Start(level, seed + number, entry, isControl), entry, aim, isControl, number * Delay);
}
