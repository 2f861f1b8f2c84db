using System.Text.Json;

namespace Keepfall.ContentBuilder;

/// <summary>The set of silhouettes that sticker icons are made of, 512 x 512 each. CC BY 3.0, credited in content/README.md.</summary>
public static class IconSet
{
    const string Package = "@iconify-json/game-icons@1.2.4";

    static readonly Lazy<JsonElement> Icons = new(() =>
        JsonDocument.Parse(ContentBuilder.Package.Read(Package, "icons.json")).RootElement.GetProperty("icons"));

    /// <summary>The icon's shapes as SVG. They have no colour of their own and inherit that of the element around them.</summary>
    public static string? Find(string name) => Icons.Value.TryGetProperty(name, out var icon) ? icon.GetProperty("body").GetString() : null;
}
