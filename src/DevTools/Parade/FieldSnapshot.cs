using System.Numerics;

namespace Keepfall.Game;

/// <summary>Everything that a skill must leave unchanged: the heroes' state and look, the units, and the visuals on the field.</summary>
sealed class FieldSnapshot
{
    readonly Dictionary<string, string> heroes = [];
    readonly HashSet<string> things = [];

    public FieldSnapshot(ParadeField field)
    {
        Note("left hero", field.Own);
        Note("right hero", field.Enemy);
        foreach (var record in NFUnit.AllRecords)
            if (!record.preCreate && !NFUnitInfoTools.CheckNoneOrDes(record)) things.Add($"unit {record.templateId}");
        foreach (var visual in World.FindAll<Visual>())
            if (IsOnField(visual) && !visual.Quads.Vertices.IsEmpty) things.Add($"visible {visual.Object.Path}");
    }

    /// <summary>A line for each difference. Units and visuals that are gone don't count.</summary>
    public IEnumerable<string> Since(FieldSnapshot before) =>
        heroes.Where(now => before.heroes[now.Key] != now.Value).Select(now => $"{now.Key} is {now.Value}, was {before.heroes[now.Key]}")
            .Concat(things.Except(before.things));

    /// <summary>Leaves out the HUD, which changes with cooldowns, and castle parts, which change with their health.</summary>
    static bool IsOnField(Visual visual) => visual.Color.A > 0 && visual.Object.FindAbove<ZWidgetBase>() is null && visual.Object.FindAbove<NFStage>() is null;

    static string Rounded(Vector3 scale) => FormattableString.Invariant($"{Math.Abs(scale.X):0.00}x{Math.Abs(scale.Y):0.00}");

    void Note(string name, NFRole hero)
    {
        foreach (var status in StatusKind.All)
            heroes[$"{name} {status.Type}"] = status.Default is float ? $"{hero.GetStatusP<float>(status.Type):0.###}" : $"{hero.GetStatusP(status.Type)}";
        var view = hero.roleBase!.Object;
        heroes[$"{name} parent"] = hero.Object.Parent?.Path ?? "none";
        heroes[$"{name} scale"] = Rounded(view.Transform.WorldScale);
        heroes[$"{name} shown"] = $"{view.FindAllBelow<Visual>().Exists(static visual => visual.Color.A > .99f && visual.Quads.Vertices.Length > 4)}";
        heroes[$"{name} side"] = $"{hero.team?.type}";
        heroes[$"{name} cards"] = $"{hero.skillInfos.Count}";
    }
}
