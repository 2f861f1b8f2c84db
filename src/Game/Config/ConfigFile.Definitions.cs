using System.Runtime.InteropServices;

namespace Keepfall.Game;

/// <summary>The definitions of units and skills, each read when a fight first needs it.</summary>
public static partial class ConfigFile
{
    // What was read; null where the file held something else. The end of a fight empties both.
    public static Dictionary<string, NFExt?> extInfos = [];
    public static Dictionary<string, NFTreeInfo?> trees = [];

    /// <summary>What a kind of unit has beyond its row.</summary>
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

    /// <summary>The behaviour of a skill.</summary>
    public static NFTreeInfo GetTree(string id)
    {
        if (!trees.TryGetValue(id, out var tree)) tree = trees[id] = ReadDefinition(id) as NFTreeInfo;
        if (tree is null) throw new InvalidDataException("数据错误:" + id);
        PreLoadTreeInfo(tree);
        return tree;
    }

    /// <summary>Prepares all that a tree is made of, so that a fight only copies it.</summary>
    public static void PreLoadTreeInfo(NFTreeInfo info)
    {
        PrepareAll(info.collecters?.Values, info.name);
        PrepareAll(info.actions.Values, info.name);
        PrepareAll(info.transitions, info.name);
        PrepareAll(info.conditions?.Values, info.name);
    }

    /// <param name="owner">Whose they are, for error reports.</param>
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
                throw new InvalidDataException($"数据错误:{owner} {record}: {e.Message}");
            }
        }
    }

    static object? ReadDefinition(string id)
    {
        // Ids also come from other players' games.
        if (id.Length == 0 || Path.GetFileName(id) != id) throw new FileNotFoundException("文件不存在:" + id);
        if (!configUpdated)
        {
            using var builtIn = ReaderOf(Assets.Load<DataFile>(BUNDLE, SPLIT_FOLDER, id, canNull: true) ?? throw new FileNotFoundException("文件不存在:" + id));
            return builtIn.ReadObject();
        }
        if (!File.Exists(PATH + id)) throw new FileNotFoundException("文件不存在:" + PATH + id);
        using var reader = new QelStreamReader(File.OpenRead(PATH + id), StringType.Point);
        return reader.ReadObject();
    }

    static QelStreamReader ReaderOf(DataFile file)
    {
        MemoryMarshal.TryGetArray(file.Bytes, out var bytes);
        return new QelStreamReader(bytes.Array!, 0, StringType.Point, bytes.Offset);
    }
}
