using System.Collections;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>A file with the tree of a skill, or with all that a kind of unit has: several trees and collecters of its own.</summary>
public sealed class TreeFile(SourceFile source, DataNode root)
{
    readonly List<TreePart> collecters = root.Find("actions") is null ? TreeSource.Read<NFClassInfo>(source, root, "collecters", typeof(NFCollecterBase)) : [];

    public SourceFile Source => source;

    public Hashtable Values { get; } = root.ToTable();

    public IReadOnlyList<TreeSource> Trees { get; } = root.Find("actions") is null
        ? [.. (root.Find("actiontrees")?.Members.Values ?? []).Select(tree => new TreeSource(source, tree))]
        : [new(source, root)];

    public IEnumerable<TreePart> Parts => Trees.SelectMany(tree => (IEnumerable<TreePart>[])[tree.Nodes, tree.Ways, tree.Conditions, tree.Collecters]).Prepend(collecters).SelectMany(parts => parts);
}
