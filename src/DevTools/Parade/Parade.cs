namespace Keepfall.Game;

/// <summary>Finds out, headless, what heroes, skills and castle parts do in a real fight. The content must be open.</summary>
public sealed class Parade
{
    /// <summary>The samples of control scenes, which many entries share.</summary>
    readonly Dictionary<(ParadeEntry.Kinds Kind, int Hero), List<ParadeLedger.Page>> controls = [];

    /// <summary>Plays an entry's scene. A skill that does nothing is tried again at the other aims, and then under fire.</summary>
    /// <remarks>All acts of one parade must have the same options.</remarks>
    public ParadeReport Show(ParadeAct act)
    {
        if (act.Aim is not null || act.Entry.Kind != ParadeEntry.Kinds.Skill) return Play(act);
        // A normal attack has to wait for the end of the opening volley.
        if (NFSkillInfo.IsNormalAttack(act.Entry.Id)) act = act with { CastTime = Math.Max(act.CastTime, 1.4f) };
        ParadeReport? first = null;
        var underFire = act with { Aim = ParadeAct.AtAlly, CastTime = ParadeAct.UnderFire };
        foreach (var attempt in ParadeAct.Aims.Select(aim => act with { Aim = aim }).Append(underFire))
        {
            var report = Play(attempt);
            if (report.Errors > 0 || report.Did.Count > 0) return report;
            first ??= report;
        }
        return first!;
    }

    static int PagesOf(ParadeAct act) => (int)MathF.Ceiling((act.Seconds ?? ParadeScene.Longest) / ParadeScene.Beat);

    ParadeReport Play(ParadeAct act)
    {
        var report = new ParadeReport(act);
        var control = ControlOf(act);
        Log.Written += Count;
        try
        {
            var scene = new ParadeScene(act);
            if (act.Entry.Kind == ParadeEntry.Kinds.Hero) AddNature(report, scene);
            for (var page = 0; page < control.Count && (act.Seconds is not null || report.Seconds < scene.LastCue + 2 || !report.IsOver); page++)
                report.Add(scene.RunTo(page), control[page], scene.Stage);
            // Scene units stand between the sides, and favour one.
            if (act.BothSides && act.Entry.Kind != ParadeEntry.Kinds.Scene)
                report.Compare(scene.Pages[^1], new ParadeScene(act with { Mirrored = !act.Mirrored }).RunTo(scene.Pages.Count - 1));
        }
        catch (QelException e)
        {
            Log.Error($"{act.Entry.Id}: {e.Message}");
        }
        finally
        {
            Log.Written -= Count;
        }
        return report;

        void Count(string text, string stack, LogKind kind) => report.Errors += kind == LogKind.Error ? 1 : 0;
    }

    static void AddNature(ParadeReport report, ParadeScene scene)
    {
        var (units, scripts) = scene.Nature();
        report.Units.AddRange(units);
        report.Scripts.AddRange(scripts.Distinct());
    }

    List<ParadeLedger.Page> ControlOf(ParadeAct act)
    {
        var key = (act.Entry.Kind, ParadeField.HeroOf(act));
        if (controls.TryGetValue(key, out var pages)) return pages;
        var scene = new ParadeScene(act with { IsControl = true });
        scene.RunTo(PagesOf(act) - 1);
        return controls[key] = [.. scene.Pages];
    }
}
