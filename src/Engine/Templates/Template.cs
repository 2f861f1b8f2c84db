namespace Keepfall.Engine;

/// <summary>An authored screen, dialog, unit, effect or scene. The first use builds a prototype, which never wakes; every instance is a copy of it.</summary>
public sealed class Template(string name, TemplateNode root) : IAsset
{
    SceneObject? prototype;

    public string Name => name;

    public TemplateNode Root => root;

    /// <summary>Treat as read-only; to change something, change a copy.</summary>
    public SceneObject Prototype
    {
        get
        {
            if (prototype is null)
            {
                var builder = new TemplateBuilder();
                prototype = builder.BuildObjects(root);
                builder.SetFields();
            }
            return prototype;
        }
    }

    /// <summary>A new object from the template; when it returns, its components are awake.</summary>
    public SceneObject Create(SceneObject? parent = null) => Prototype.Copy(parent);

    /// <summary>Loads the pictures of its instances and prepares their copying, so that the first one, in this scene or the next, stalls no frame.</summary>
    public void Preload()
    {
        Pictures.Preload(Prototype);
        Copying.Prepare(Prototype);
    }

    /// <summary>The prototype or a component on it.</summary>
    internal EngineObject? Part(Type type) => type.IsInstanceOfType(Prototype) ? Prototype : Prototype.Find(type);

    internal static Template Read(AssetReader reader) => new(reader.Name, TemplateNode.Read(reader, reader.ReadString()));
}
