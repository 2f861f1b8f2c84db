using System.Collections;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>A file with the tree of a skill, or with the trees and collecters of a unit.</summary>
public sealed class TreeFile(SourceFile source, DataNode root)
{
    public SourceFile Source => source;

    /// <summary>Has one tree, which runs on the hero.</summary>
    public bool IsSkill => root.Find("actions") is not null;

    /// <summary>The unit's own, which all its trees share. Those of a skill belong to its tree.</summary>
    public IReadOnlyList<TreePart> Collecters { get; } =
        root.Find("actions") is null ? TreeSource.Read<NFClassInfo>(source, root, "collecters", typeof(NFCollecterBase)) : [];

    public Hashtable Values { get; } = SameOrder.Of(root.ToTable());

    public IReadOnlyList<TreeSource> Trees { get; } = root.Find("actions") is null
        ? [.. (root.Find("actiontrees")?.Members.Values ?? []).Select(tree => new TreeSource(source, tree))]
        : [new(source, root)];

    public IEnumerable<TreePart> Parts => Collecters.Concat(Trees.SelectMany(tree => tree.Parts));

    /// <summary>The names of shared files, whose trees and collecters the unit gets too.</summary>
    public IReadOnlyList<DataNode> With { get; } = root.Find("with")?.Items ?? [];

    /// <summary>All trees and collecters of a unit. The trees keep the order of the files, because both clients number them by it.</summary>
    public NFExt ToExtension(TableSet tables)
    {
        var extension = OwnExtension();
        foreach (var shared in WithShared(tables).Skip(1).Select(file => file.OwnExtension()))
        {
            foreach (var (name, tree) in shared.actiontrees ?? []) (extension.actiontrees ??= []).TryAdd(name, tree);
            foreach (var (name, collecter) in shared.collecters ?? []) (extension.collecters ??= []).TryAdd(name, collecter);
        }
        return extension;
    }

    /// <summary>This file first, then all that it names in "with" and that those name, each once.</summary>
    List<TreeFile> WithShared(TableSet tables)
    {
        List<TreeFile> files = [this];
        for (var i = 0; i < files.Count; i++)
            foreach (var name in files[i].With)
                if (tables.Tree(name.Text) is { } file && !files.Contains(file)) files.Add(file);
        return files;
    }

    NFExt OwnExtension()
    {
        var extension = NFExt.Create(Values);
        if (extension.actiontrees is { } trees) extension.actiontrees = Trees.ToDictionary(tree => tree.Name, tree => trees[tree.Name]);
        return extension;
    }
}
