using System.Collections;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>A file with the tree of a skill, or with all that a kind of unit has: several trees and collecters of its own.</summary>
public sealed class TreeFile(SourceFile source, DataNode root)
{
    public SourceFile Source => source;

    /// <summary>The unit's own; a skill has none.</summary>
    public IReadOnlyList<TreePart> Collecters { get; } = root.Find("actions") is null ? TreeSource.Read<NFClassInfo>(source, root, "collecters", typeof(NFCollecterBase)) : [];

    public Hashtable Values { get; } = SameOrder.Of(root.ToTable());

    public IReadOnlyList<TreeSource> Trees { get; } = root.Find("actions") is null
        ? [.. (root.Find("actiontrees")?.Members.Values ?? []).Select(tree => new TreeSource(source, tree))]
        : [new(source, root)];

    public IEnumerable<TreePart> Parts => Trees.SelectMany(tree => (IEnumerable<TreePart>[])[tree.Nodes, tree.Ways, tree.Conditions, tree.Collecters]).Prepend(Collecters).SelectMany(parts => parts);

    /// <summary>What a unit has. Its trees stand in the order of the file: both clients number them by it.</summary>
    public NFExt ToExtension()
    {
        var extension = NFExt.Create(Values);
        if (extension.actiontrees is { } trees) extension.actiontrees = Trees.ToDictionary(tree => tree.Name, tree => trees[tree.Name]);
        return extension;
    }
}
