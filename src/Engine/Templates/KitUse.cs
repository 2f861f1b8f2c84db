using System.Text.RegularExpressions;

namespace Keepfall.Engine;

/// <summary>
/// Expands <c>&lt;use kit="button" label="Go" rect="..."/&gt;</c> into the kit template. In the kit, <c>{label}</c> takes the use's attribute and
/// <c>{label=OK}</c> adds a default; with neither, the attribute is dropped. The use's name and placement replace the kit's, its components merge
/// into those of the same class, and its objects go to the kit's <c>&lt;slot/&gt;</c>, or else last.
/// </summary>
sealed partial class KitUse
{
    readonly TemplateNode use;
    readonly Dictionary<string, string> given;
    readonly HashSet<string> asked = [];
    bool hasSlot;

    KitUse(TemplateNode use)
    {
        this.use = use;
        given = use.Attributes.Where(a => a.Key != "kit" && !ObjectPlace.Has(a.Key)).ToDictionary();
    }

    public static TemplateNode Expand(TemplateNode use)
    {
        var name = use["kit"] ?? throw new TemplateException("<use> needs kit=\"name of a template\"");
        var kit = AssetText.Read<Template>(name).Root;
        var made = new KitUse(use);
        var filled = made.Fill(kit);
        if (made.given.Keys.FirstOrDefault(key => !made.asked.Contains(key)) is { } unknown)
            throw new TemplateException($"kit {name} takes no {unknown}{Nearest.Hint(unknown, made.asked)}");
        // Its name and placement are the use's, and so are the errors in them.
        filled = filled.At(use);
        made.AddOwn(filled);
        return filled.Name == "use" ? Expand(filled) : filled;
    }

    /// <summary>Expands a template with the defaults of all its parameters.</summary>
    public static TemplateNode Alone(TemplateNode template) => new KitUse(new("use", template.File, template.Line)).Fill(template);

    TemplateNode Fill(TemplateNode node)
    {
        var fromUse = false;
        List<KeyValuePair<string, string>> attributes = [];
        foreach (var (key, text) in node.Attributes)
            if (FillText(text, ref fromUse) is { } value) attributes.Add(new(key, value));

        // Report errors at the file and line that supplied the value.
        var place = fromUse ? use : node;
        var filled = new TemplateNode(node.Name, place.File, place.Line) { Attributes = attributes };
        foreach (var child in node.Children)
        {
            if (child.Name != "slot")
            {
                filled.Children.Add(Fill(child));
                continue;
            }
            hasSlot = true;
            filled.Children.AddRange(use.Children.Where(c => !c.IsClass));
        }
        return filled;
    }

    string? FillText(string text, ref bool fromUse)
    {
        if (!text.Contains('{')) return text;
        var (dropped, used) = (false, false);
        var filled = Parameter().Replace(text, match =>
        {
            var name = match.Groups["name"].Value;
            asked.Add(name);
            if (given.TryGetValue(name, out var value))
            {
                used = true;
                return value;
            }
            dropped |= !match.Groups["value"].Success;
            return match.Groups["value"].Value;
        });
        fromUse |= used;
        return dropped ? null : filled;
    }

    void AddOwn(TemplateNode filled)
    {
        foreach (var (key, value) in use.Attributes)
        {
            if (!ObjectPlace.Has(key)) continue;
            Set(filled, new(key, key == "rect" && filled[key] is { } kits ? RectText.WithSizeOf(kits, value) : value));
        }
        foreach (var component in use.Children.Where(c => c.IsClass))
        {
            var same = filled.Children.FindIndex(c => c.Name == component.Name);
            if (same < 0)
            {
                filled.Children.Add(component);
                continue;
            }
            var merged = filled.Children[same] = filled.Children[same].At(component);
            foreach (var attribute in component.Attributes) Set(merged, attribute);
            merged.Children.AddRange(component.Children);
        }
        if (!hasSlot) filled.Children.AddRange(use.Children.Where(c => !c.IsClass));
    }

    static void Set(TemplateNode node, KeyValuePair<string, string> attribute)
    {
        node.Attributes.RemoveAll(a => a.Key == attribute.Key);
        node.Attributes.Add(attribute);
    }

    [GeneratedRegex(@"\{(?<name>[a-z]\w*)(=(?<value>[^}]*))?\}", RegexOptions.IgnoreCase)]
    private static partial Regex Parameter();
}
