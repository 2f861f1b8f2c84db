using System.Numerics;

namespace Keepfall.Engine;

/// <summary>Sets the template attributes that belong to the object itself, not to a component.</summary>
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

    /// <summary>The sprite's position in its source drawing, with the drawing's centre at the parent's origin.</summary>
    static Vector3 DrawnAt(SceneObject o) => SpriteOf(o).Place.WithZ();

    public static Sprite SpriteOf(SceneObject o) =>
        o.Get<ISpriteHolder>()?.Sprite ?? throw new TemplateException("'drawn' takes the place from the object's sprite, but it has none");

    static UiRect Rect(SceneObject o) => o.Transform as UiRect ?? throw new TemplateException("only an object on a canvas has a rectangle");

    static T Read<T>(string text) => (T)ValueText.Read(typeof(T), text);
}
