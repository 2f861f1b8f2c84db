using System.Collections;
using Keepfall.ContentBuilder;

namespace Keepfall.Game.Tests;

/// <summary>The project's own configuration, for tests that need believable data.</summary>
static class GameTables
{
    /// <summary>Fills the table store anew, and lets <see cref="ConfigFile.GetTree"/> and <see cref="ConfigFile.GetExt"/> find their definitions.</summary>
    public static void Load()
    {
        Open();
        GamePara.LoadConfigsCallBack(Read(ConfigFile.WHOLE_FOLDER, "gamepara"), true);
        GamePara.LoadConfigsCallBack(Read(ConfigFile.SPLIT_FOLDER, ConfigFile.MAIN_FILE), false);
    }

    public static void Open() => Assert.Empty(ProjectContent.Open(ConfigFile.BUNDLE));

    public static Hashtable Read(string folder, string name)
    {
        using var reader = new QelStreamReader(Assets.Load<DataFile>(ConfigFile.BUNDLE, folder, name).Bytes.ToArray(), 0, StringType.Point);
        return (Hashtable)reader.ReadObject()!;
    }
}
