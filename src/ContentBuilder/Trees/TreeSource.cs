using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>One tree of a file, in its parts.</summary>
public sealed class TreeSource(SourceFile file, DataNode at)
{
    public string Name { get; } = at["name"].Text;

    public IReadOnlyList<TreePart> Nodes { get; } = Read<NFActionInfo>(file, at, "actions", typeof(NFAction));
    public IReadOnlyList<TreePart> Transitions { get; } = Read<NFTransitionInfo>(file, at, "transitions", typeof(NFTransition));
    public IReadOnlyList<TreePart> Conditions { get; } = Read<NFClassInfo>(file, at, "conditions", typeof(NFCondition));
    public IReadOnlyList<TreePart> Collecters { get; } = Read<NFClassInfo>(file, at, "collecters", typeof(NFCollecterBase));

    public IEnumerable<TreePart> Parts => [.. Nodes, .. Transitions, .. Conditions, .. Collecters];

    public void Error(string message) => file.Error($"tree {Name}: {message}", at.Line);

    /// <summary>Reads the parts under a name. The file has them as a list or as members of an object.</summary>
    internal static List<TreePart> Read<T>(SourceFile file, DataNode owner, string name, Type kind) where T : NFBaseInfo, new()
    {
        if (owner.Find(name) is not { } parts) return [];
        return [.. (parts.IsList ? parts.Items : parts.Members.Values).Select(node =>
        {
            var info = new T();
            info.Init(node.ToTable());
            return new TreePart(file, owner.Find("name")?.Text ?? "", node, info, kind);
        })];
    }
}
