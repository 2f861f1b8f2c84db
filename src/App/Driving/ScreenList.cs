using System.Text;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Driving;

/// <summary>Lists the controls and texts that aren't covered, a line each, with names that a script can use unchanged.</summary>
static class ScreenList
{
    /// <summary>A control with more texts than this is a panel that takes clicks, and the texts aren't its caption.</summary>
    const int MostCaptions = 6;

    public static string Of(Sight sight)
    {
        var controls = sight.Controls.Where(control => sight.Reach(control) is not null).ToList();
        var captions = sight.Labels.ToLookup(label => Sight.ControlOf(label.Object));
        var texts = sight.Labels.Where(label => !HasCaptions(Sight.ControlOf(label.Object)) && sight.IsUncovered(label.Object));
        var rows = controls.Select(control => (At: control, Kind: KindOf(control), Labels: HasCaptions(control) ? captions[control] : []))
            .Concat(texts.Select(label => (At: label.Object, Kind: "text", Labels: (IEnumerable<Label>)[label])));

        var list = new StringBuilder($"scene {Scenes.Active}\n");
        if (ZWaitingMask.OPEN_COUNT > 0) list.Append($"masked, waiting for: {string.Join(", ", ZWaitingMask.Names)}\n");
        foreach (var screen in rows.GroupBy(row => ScreenOf(row.At)))
        {
            list.Append($"{screen.Key.Name}\n");
            foreach (var (at, kind, labels) in screen)
            {
                var center = sight.CenterOf(at);
                var line = $"  {kind,-9} {NameOf(at, sight),-34} {$"@{center.X:0},{Screen.Height - center.Y:0}",-10}";
                list.AppendLine((line + string.Concat(labels.Select(label => $" \"{Target.TextOf(label)}\""))).TrimEnd());
            }
        }
        return list.ToString().TrimEnd();

        bool HasCaptions(SceneObject? control) =>
            control is not null && controls.Contains(control) && KindOf(control) != "drag" && captions[control].Count() <= MostCaptions;
    }

    static string KindOf(SceneObject control) => control.Get<Control>() switch
    {
        { Interactable: false } => "disabled",
        Toggle toggle => toggle.On ? "on" : "off",
        InputField => "input",
        Slider => "slider",
        _ => PointerEvents.Taker(control, PointerEventKind.Drag) == control ? "drag" : "button",
    };

    /// <summary>The screen or dialog: the highest object that is named after a class of its own.</summary>
    static SceneObject ScreenOf(SceneObject of)
    {
        return Sight.Lineage(of).LastOrDefault(at => at.Parent is not null && HasOwnClass(at)) ?? Sight.Lineage(of).Last();

        static bool HasOwnClass(SceneObject at) => at.Components.ToArray().Any(part => part is not Canvas && part.GetType().Name == at.Name);
    }

    /// <summary>The shortest form that is unique: the name alone, with the name of an ancestor, or with a number.</summary>
    static string NameOf(SceneObject at, Sight sight)
    {
        var name = Escaped(at);
        return Sight.Lineage(at.Parent).Select(above => $"{Escaped(above)}/{name}").Prepend(name).FirstOrDefault(path => Find(path).Count == 1)
            ?? $"{name}[{Find(name).IndexOf(at) + 1}]";

        List<SceneObject> Find(string path) => Target.Parse(path).Find(sight);

        static string Escaped(SceneObject at) => at.Name.Length == 0 ? "*" : string.Concat(at.Name.Select(c => " /\"[@#\\".Contains(c) ? '?' : c));
    }
}
