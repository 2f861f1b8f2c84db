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

    readonly Dictionary<(int Level, int Skill), ModeLedger> controls = [];

    /// <summary>Prints a line for each. Throws when one does nothing and the player isn't warned, or when there is an error.</summary>
    public void Show(GameHost game, IEnumerable<ParadeEntry> entries)
    {
        Tables.Open(ProjectContent.Bundles);
        List<int> failed = [];
        foreach (var entry in entries.Where(mode.Has))
        {
            if (App.Quitting) return;
            var errors = game.Errors;
            var warned = GamePara.IsIdleIn(entry.Kind == ParadeEntry.Kinds.Skill ? GamePara.GetSkillConfig(entry.Id) : GamePara.GetCastleParts(entry.Id), mode.Name);
            var (level, aim, did) = FightCommands.Unseen(() =>
            {
                var tried = Try(entry);
                return tried.Did.Count > 0 || warned ? tried : TryAgain(entry) ?? tried;
            });
            FightCommands.Print(new
            {
                entry.Id, Kind = $"{entry.Kind}".ToLowerInvariant(), entry.Name, Mode = mode.Name, Acts = did.Count > 0, Did = did, Level = level, Aim = aim,
                Warned = warned ? true : (bool?)null, Errors = game.Errors - errors,
            });
            if (did.Count == 0 && !warned || game.Errors > errors) failed.Add(entry.Id);
        }
        if (failed.Count > 0) throw new StepFailedException($"{mode.Name}: {failed.Count} do nothing or fail: {string.Join(", ", failed)}");
    }

    (int Level, string? Aim, List<string> Did) Try(ParadeEntry entry)
    {
        var aims = entry.Kind == ParadeEntry.Kinds.Skill ? ModeScene.Aims : ModeScene.Aims[..1];
        (int, string?, List<string>)? indirect = null;
        foreach (var aim in aims)
        {
            // A fight that merely took another course also saves health now and then, but not against all opponents.
            List<string> saved = [];
            foreach (var level in mode.Levels)
            {
                var ledger = ModeScene.Play(mode.Start(level, seed, entry, isControl: false), entry, aim, isControl: false);
                var did = ledger.HasFought ? ledger.Own : ledger.Since(ControlOf(entry, level));
                if (ledger.HasFought) return (level, aim, did);
                // What has a weapon may still hit somebody else.
                if (did.Exists(static what => !what.StartsWith(ModeLedger.Saved, StringComparison.Ordinal))) indirect ??= (level, aim, did);
                if (indirect is { } found && !ledger.IsArmed) return found;
                saved.AddRange(did);
            }
            if (saved.Count > 1 && saved.Count == mode.Levels.Length) indirect ??= (mode.Levels[0], aim, saved);
        }
        return indirect ?? (mode.Levels[0], null, []);
    }

    /// <summary>Other fights, in which only what the entry's own units do counts.</summary>
    (int Level, string? Aim, List<string> Did)? TryAgain(ParadeEntry entry)
    {
        for (var chance = 1; chance < Chances; chance++)
            foreach (var level in mode.Levels)
            {
                var ledger = ModeScene.Play(mode.Start(level, seed + chance, entry, isControl: false), entry, ModeScene.Aims[0], isControl: false);
                if (ledger.HasFought) return (level, ModeScene.Aims[0], ledger.Own);
            }
        return null;
    }

    /// <summary>All parts share a control fight, in which the castle has none of them. That of a card has the card, which isn't cast.</summary>
    ModeLedger ControlOf(ParadeEntry entry, int level)
    {
        var key = (level, entry.Kind == ParadeEntry.Kinds.Skill || ParadeMode.IsExtension(entry) ? entry.Id : 0);
        if (!controls.TryGetValue(key, out var control))
            controls[key] = control = ModeScene.Play(mode.Start(level, seed, entry, isControl: true), entry, ModeScene.Aims[0], isControl: true);
        return control;
    }
}
