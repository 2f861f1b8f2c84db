using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>A node, transition, condition or collecter of a tree file.</summary>
/// <param name="Kind">The base class that its class must have.</param>
public sealed record TreePart(SourceFile File, string Tree, DataNode At, NFBaseInfo Info, Type Kind)
{
    /// <summary>Null when there is no class of that name and kind.</summary>
    public Type? Class => DataTypes.Named(Info.className ?? "") is { IsAbstract: false } type && type.IsAssignableTo(Kind) ? type : null;

    public IReadOnlyDictionary<string, DataNode> Parameters => At.Find("params")?.Members ?? new Dictionary<string, DataNode>();

    public void Error(string message, DataNode? at = null) => File.Error($"{(Tree.Length > 0 ? $"tree {Tree}: " : "")}{message}", (at ?? At).Line);
}
