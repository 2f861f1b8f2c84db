using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>The definitions of units and skills, each read when a fight first needs it.</summary>
public static partial class ConfigFile
{
    // Definitions already read, by id; null for a file of another kind. Both are cleared when a fight ends.
    public static Dictionary<string, NFExt?> extInfos = [];
    public static Dictionary<string, NFTreeInfo?> trees = [];

    /// <summary>The part of a unit's definition that doesn't fit its table row, such as its behaviour trees.</summary>
    public static NFExt GetExt(string id)
    {
        if (!extInfos.TryGetValue(id, out var ext))
        {
            ext = extInfos[id] = ReadDefinition(id) as NFExt;
            foreach (var tree in ext?.actiontrees?.Values ?? Enumerable.Empty<NFTreeInfo>()) PreLoadTreeInfo(tree);
            PrepareAll(ext?.collecters?.Values, id);
        }
        return ext ?? throw new InvalidDataException("数据错误:" + id);
    }

    /// <summary>The behaviour tree of a skill.</summary>
    public static NFTreeInfo GetTree(string id)
    {
        if (!trees.TryGetValue(id, out var tree)) tree = trees[id] = ReadDefinition(id) as NFTreeInfo;
        if (tree is null) throw new InvalidDataException("数据错误:" + id);
        PreLoadTreeInfo(tree);
        return tree;
    }

    /// <summary>Prepares every node of a tree once, so that a fight only has to copy them.</summary>
    public static void PreLoadTreeInfo(NFTreeInfo info)
    {
        PrepareAll(info.collecters?.Values, info.name);
        PrepareAll(info.actions.Values, info.name);
        PrepareAll(info.transitions, info.name);
        PrepareAll(info.conditions?.Values, info.name);
    }

    /// <param name="owner">The unit or skill, for the error message.</param>
    static void PrepareAll(IEnumerable<NFBaseInfo>? records, string owner)
    {
        foreach (var record in records ?? [])
        {
            try
            {
                NFExt.Prepare(record);
            }
            catch (QelException e)
            {
                throw new InvalidDataException($"数据错误:{owner} {record}: {e.Message}", e);
            }
        }
    }

    static object? ReadDefinition(string id)
    {
        // An id can come from another player's game.
        var path = Files.In(PATH, id);
        if (!configUpdated)
        {
            using var builtIn = ReaderOf(Assets.Load<DataFile>(BUNDLE, SPLIT_FOLDER, id, canNull: true) ?? throw new FileNotFoundException("文件不存在:" + id));
            return builtIn.ReadObject();
        }
        if (!File.Exists(path)) throw new FileNotFoundException("文件不存在:" + path);
        using var reader = new QelStreamReader(File.OpenRead(path), StringType.Point);
        return reader.ReadObject();
    }

    static QelStreamReader ReaderOf(DataFile file)
    {
        MemoryMarshal.TryGetArray(file.Bytes, out var bytes);
        return new QelStreamReader(bytes.Array!, 0, StringType.Point, bytes.Offset);
    }
}
