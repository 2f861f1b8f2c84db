using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>A player's replay files, and the index that lists them.</summary>
public sealed partial class NFFightSave
{
    public const int MAX_SAVE_FILE_COUNT = 20;

    static string IndexPath => GetReplayPath() + ".list";

    public static string GetReplayPath() => Path.Combine(Files.Data, "Replay", $"{ZUserData.instance!.userId}");

    /// <summary>The replay of a fight's row; null without one. Servers send rows too, and the owner may collect replays, so no other file counts.</summary>
    public static string? FileOf(Hashtable fight) =>
        fight.GetVal("path", "") is { Length: > 0 } path ? Files.In(GetReplayPath(), Path.GetFileName(path)) : null;

    /// <summary>Null when there is no such file; a damaged one throws.</summary>
    public static NFFightSave? GetFromFile(string filePath)
    {
        if (!File.Exists(filePath)) return null;
        if (Read(filePath) is not (IList and [IList events, Hashtable setup, string type, int user, float parameter, int variant]))
            throw new InvalidDataException("It is no replay.");
        var save = Create(FightDataStruct.FromHt(setup), type, user, parameter, (JBSBattleType)variant);
        if (!save.fightData.users.ContainsKey(user)) throw new InvalidDataException("Its player isn't in its fight.");
        // The other player's events came late, some more than others. In the order in which they were made, hits meet their shots.
        foreach (var ht in events.Cast<Hashtable>().OrderBy(NFFightSync.TimeOf)) save.SaveData(ht);
        return save;
    }

    /// <summary>Oldest first; null when there is no index. A damaged one is deleted.</summary>
    public static List<Hashtable>? GetListFromFile()
    {
        if (!File.Exists(IndexPath)) return null;
        try
        {
            return (Read(IndexPath) as IList)?.Cast<Hashtable>().ToList();
        }
        catch (Exception e)
        {
            File.Delete(IndexPath);
            Log.Error("NFFightSave.GetListFromFile " + e);
            return null;
        }
    }

    /// <summary>Writes the replay and its entry in the index, and drops the oldest. A full disk loses the replay, not the fight's end.</summary>
    public void EndFight()
    {
        try
        {
            var folder = Directory.CreateDirectory(GetReplayPath());
            var path = FreePath(folder.FullName);
            var setup = fightData.ToHt();
            setup.Remove("skillRef");
            Write(path, new object[] { saveDatas.ToArray<object>(), setup, matchType, myUserId, JbsParameter, (int)JBSBattleType });
            List<Hashtable> index = [.. (GetListFromFile() ?? []).Append(IndexEntry(path)).TakeLast(MAX_SAVE_FILE_COUNT)];
            Write(IndexPath, index);
            var listed = index.Select(static entry => Path.GetFileName(entry.GetVal("path", ""))).ToHashSet();
            var unlisted = folder.GetFiles("*.save").Where(file => !listed.Contains(file.Name)).OrderByDescending(static file => file.Name);
            foreach (var old in unlisted.Skip(MAX_SAVE_FILE_COUNT - index.Count)) old.Delete();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The replay wasn't saved: {e.Message}");
        }
    }

    /// <summary>A file name from the current time; if it is taken, from the next free second.</summary>
    static string FreePath(string folder)
    {
        for (var time = DateTime.Now; ; time = time.AddSeconds(1))
        {
            var path = Path.Combine(folder, time.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture) + ".save");
            if (!File.Exists(path)) return path;
        }
    }

    static object? Read(string path)
    {
        using var reader = new QelStreamReader(File.ReadAllBytes(path), 0, StringType.Point);
        return reader.ReadObject();
    }

    static void Write(string path, object value)
    {
        using var writer = new QelStreamWriter(0, StringType.Point);
        var bytes = writer.ObjectToBytes(value);
        Files.WriteWhole(path, file => file.Write(bytes));
    }

    Hashtable IndexEntry(string path)
    {
        const int Draw = 2;
        var left = fightData.GetLeftUserIds().FirstOrDefault();
        return new()
        {
            ["leftdata"] = UserInfoFormat(left, fightData.castleL),
            ["rightdata"] = UserInfoFormat(fightData.GetRightUserIds().FirstOrDefault(), fightData.castleR),
            ["leftwin"] = left == myUserId || IsWin == Draw ? IsWin : 1 - IsWin,
            ["fight_config"] = GamePara.gameConfig.GetVal("fight_config", ""),
            ["createtime"] = $"{GamePara.GetServerTime().Ticks}",
            ["path"] = path,
            ["type"] = fightData.type,
        };
    }

    Hashtable UserInfoFormat(int userId, FightDataStruct.CastleData castle)
    {
        var user = fightData.users.GetValueOrDefault(userId) ?? new();
        var formation = fightData.formations.GetValueOrDefault(userId) ?? new();
        return new()
        {
            ["userid"] = user.id,
            ["name"] = user.name,
            ["headbox"] = user.headbox,
            ["title"] = user.title,
            ["unionname"] = user.guild_name,
            ["team"] = user.team,
            ["weiwang"] = user.weiwang,
            ["roleid"] = formation.roleid,
            ["skills"] = formation.skills,
            ["skin"] = formation.skin,
            ["rolelv"] = formation.rolelv,
            ["test_com"] = castle.test_com,
            ["com_tb"] = FightDataStruct.CastleItem.ToHts(castle.com_tb),
            ["castlelv"] = castle.level,
        };
    }
}
