namespace Keepfall.LocalServer;

/// <summary>The name under which a record is saved. The class may be renamed; this name may not.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class SavedAsAttribute(string kind) : Attribute
{
    public string Kind => kind;
}
