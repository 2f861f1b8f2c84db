using System.Globalization;
using System.IO.Enumeration;
using System.Numerics;
using System.Text.RegularExpressions;
using Keepfall.Engine;

namespace Keepfall.Driving;

/// <summary>
/// Something on the screen as a script names it: <c>okBtn</c>, <c>ShopWidget/okBtn</c>, <c>"text"</c>, <c>price/"text"</c>, each with
/// <c>[2]</c> for the second that fits, or the pixel <c>@X,Y</c>.
/// </summary>
sealed partial class Target
{
    readonly string source;
    readonly string[] names;
    readonly string? text;
    readonly int? number;
    readonly Vector2? pixel;

    Target(string source, Match parts)
    {
        this.source = source;
        names = parts.Groups["path"].Value.Split('/', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Groups["text"].Success) text = OneLine(parts.Groups["text"].Value);
        if (parts.Groups["number"].Success) number = int.Parse(parts.Groups["number"].ValueSpan, CultureInfo.InvariantCulture);
        if (source.StartsWith('@')) pixel = ParsePixels(source[1..]) ?? throw new StepFailedException($"{source} is no pixel such as @600,300");
    }

    public static Target Parse(string source) => Syntax().Match(source) is { Success: true } parts && source.Trim('/').Length > 0
        ? new(source, parts)
        : throw new StepFailedException($"{source} is no target: a name, a path, a \"text\" or @X,Y");

    /// <summary>Reads X,Y with y pointing down, as in pictures, and returns it with y pointing up.</summary>
    public static Vector2? ParsePixels(string text) =>
        text.Split(',') is [var x, var y] && int.TryParse(x, CultureInfo.InvariantCulture, out var right)
        && int.TryParse(y, CultureInfo.InvariantCulture, out var down)
            ? new(right, -down)
            : null;

    /// <summary>A label's text as scripts write it: each run of white space is one blank, and quotes are single.</summary>
    public static string TextOf(Label label) => OneLine(label.PlainText).Replace('"', '\'');

    /// <summary>All objects that match, covered or not, from back to front.</summary>
    public List<SceneObject> Find(Sight sight)
    {
        var found = text is null
            ? sight.Objects.Where(at => Fits(names[^1], at.Name) && LiesBelow(at.Parent, names.Length - 1))
            : sight.Labels.Where(label => Fits(text, TextOf(label)) && LiesBelow(label.Object, names.Length)).Select(label => label.Object);
        return [.. number is { } n ? found.Skip(n - 1).Take(1) : found];
    }

    public bool IsShown(Sight sight) => pixel is not null || Find(sight).Count > 0;

    /// <summary>The point to press: on the first match that is neither covered nor disabled.</summary>
    public Vector2? Reach(Sight sight) =>
        OnScreen(pixel) ?? Find(sight).Where(at => !IsDisabled(at)).Select(sight.Reach).FirstOrDefault(point => point is not null);

    /// <summary>Its middle, even when it is covered.</summary>
    public Vector2? Place(Sight sight) => OnScreen(pixel) ?? (Find(sight) is [var first, ..] ? sight.CenterOf(first) : null);

    public static bool IsDisabled(SceneObject at) => Sight.ControlOf(at)?.Get<Control>() is { Interactable: false };

    /// <summary>Says why <see cref="Reach"/> finds nothing.</summary>
    public string WhyNot(Sight sight)
    {
        if (Find(sight) is [var first, ..])
        {
            if (IsDisabled(first)) return $"{this} is disabled";
            var front = HitTest.Front(sight.CenterOf(first), still: true)?.Object;
            return front is null ? $"{this} takes no touches" : $"{this} can't be reached: a press there goes to {front.Path}";
        }
        if (text is not null || number is not null) return $"{this} is not on the screen";
        var unseen = World.FindAll<Component>(inactiveToo: true).Select(component => component.Object).SelectMany(Sight.Lineage)
            .FirstOrDefault(at => Fits(names[^1], at.Name) && LiesBelow(at.Parent, names.Length - 1));
        if (unseen is null) return $"there is no {this}";
        return Sight.Lineage(unseen).LastOrDefault(at => !at.Active) is { } off
            ? $"{this} is not on the screen: {off.Path} is inactive"
            : $"{this} is not on the screen: {unseen.Path} is transparent, empty or out of view";
    }

    public override string ToString() => source;

    static Vector2? OnScreen(Vector2? pixel) => pixel + new Vector2(0, Screen.Height);

    static bool Fits(string pattern, string name) => FileSystemName.MatchesSimpleExpression(pattern, name, ignoreCase: false);

    static string OneLine(string text) => string.Join(' ', text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));

    /// <summary>Whether the first <paramref name="count"/> names are found from here upwards. Levels between them don't matter.</summary>
    bool LiesBelow(SceneObject? at, int count)
    {
        for (; at is not null && count > 0; at = at.Parent)
            if (Fits(names[count - 1], at.Name)) count--;
        return count == 0;
    }

    [GeneratedRegex("""^(?<path>[^"]*?)("(?<text>[^"]+)")?(\[(?<number>[1-9][0-9]{0,5})\])?$""")]
    private static partial Regex Syntax();
}
