using System.Numerics;

namespace Keepfall.Engine;

/// <summary>The attributes that an object itself has in templates.</summary>
static class ObjectPlace
{
    // Applied in this order: a rectangle's position depends on its pivot.
    static readonly Dictionary<string, Action<SceneObject, string>> Setters = new()
    {
        ["name"] = (o, text) => o.Name = text,
        ["tag"] = (o, text) => o.Tag = text,
        ["layer"] = (o, text) => o.Layer = Layers.Number(text) is >= 0 and var layer ? layer : throw new TemplateException($"there is no layer {text}"),
        ["pivot"] = (o, text) => Rect(o).Pivot = RectText.Where(text),
        ["rect"] = (o, text) => RectText.Apply(Rect(o), text),
        ["at"] = (o, text) => o.Transform.LocalPosition = text == "drawn" ? DrawnAt(o) : Read<Vector3>(text),
        ["scale"] = (o, text) => o.Transform.LocalScale = Read<Vector3>(text),
        ["turn"] = (o, text) => o.Transform.LocalAngles = text.Contains(',') ? Read<Vector3>(text) : new(0, 0, Read<float>(text)),
        ["active"] = (o, text) => o.Active = Read<bool>(text),
    };

    public static bool Has(string attribute) => Setters.ContainsKey(attribute);

    public static void Set(SceneObject made, TemplateNode node)
    {
        foreach (var (attribute, set) in Setters)
            if (node[attribute] is { } text) set(made, text);
        foreach (var (attribute, _) in node.Attributes)
            if (!Has(attribute)) throw new TemplateException($"an object has no {attribute}, only {string.Join(", ", Setters.Keys)}");
    }

    /// <summary>Where its sprite lies in the drawing, whose middle is the parent's origin.</summary>
    static Vector3 DrawnAt(SceneObject o) => SpriteOf(o).Place.WithZ();

    public static Sprite SpriteOf(SceneObject o) =>
        o.Get<ISpriteHolder>()?.Sprite ?? throw new TemplateException("an object lies where its sprite was drawn: it needs one");

    static UiRect Rect(SceneObject o) => o.Transform as UiRect ?? throw new TemplateException("only an object on a canvas has a rectangle");

    static T Read<T>(string text) => (T)ValueText.Read(typeof(T), text);
}
