namespace Keepfall.Engine;

/// <summary>Resolves asset names: <c>@bundle/folder/name</c>, or a bare name for types that have a default folder.</summary>
static class AssetText
{
    static readonly Dictionary<Type, string> UsualPlaces = new()
    {
        [typeof(Sprite)] = "imageatlas/global/",
        [typeof(RigData)] = "_skeletonasset/rigs/",
        [typeof(SoundClip)] = "sounds/ui/",
        [typeof(Template)] = "ui/kit/",
    };

    public static object Read(Type type, string text)
    {
        var path = text.StartsWith('@') ? text[1..] : UsualPlaces.GetValueOrDefault(type) + text;
        // Names may hold slashes themselves, like the parts of a drawing.
        if (path.Split('/', 3) is not [var bundle, var folder, var name]) throw new TemplateException($"'{text}' is no asset like @bundle/folder/name");
        var asset = Assets.Find(bundle, folder, name) ?? throw new TemplateException($"there is no asset {path}");
        if (type.IsInstanceOfType(asset)) return asset;
        return type.IsAssignableTo(typeof(EngineObject)) && (asset as Template)?.Part(type) is { } part
            ? part
            : throw new TemplateException($"{path} is a {asset.GetType().Name}, not a {type.Name}");
    }

    public static T Read<T>(string text) => (T)Read(typeof(T), text);
}
