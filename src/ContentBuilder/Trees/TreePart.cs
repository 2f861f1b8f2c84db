using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>A node, transition, condition or collecter of a tree file, and where it stands.</summary>
/// <param name="Kind">What its class has to be.</param>
public sealed record TreePart(SourceFile File, string Tree, DataNode At, NFBaseInfo Info, Type Kind)
{
    /// <summary>Its class; null when there is none of that name and kind.</summary>
    public Type? Class => DataTypes.Named(Info.className ?? "") is { IsAbstract: false } type && type.IsAssignableTo(Kind) ? type : null;

    /// <summary>The parameters as they stand in the file.</summary>
    public IReadOnlyDictionary<string, DataNode> Parameters => At.Find("params")?.Members ?? new Dictionary<string, DataNode>();

    public void Error(string message, DataNode? at = null) => File.Error($"{(Tree.Length > 0 ? $"tree {Tree}: " : "")}{message}", (at ?? At).Line);
}
