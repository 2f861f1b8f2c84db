namespace Keepfall.Game;

/// <summary>Plays a fight without rules, to look at: the player's hero obeys the keys, the other one acts by himself.</summary>
public sealed class FightDemo : Component
{
    protected override void OnWake()
    {
        if (GamePara.castle_parts is null) LoadTables();
    }

    protected override void OnStart()
    {
        NFCamera.current!.MyStart(false);
        QelFixedUpdateManager.current!.MyStart();
    }

    static void LoadTables()
    {
        Load("gamepara", true);
        Load("config", false);

        static void Load(string name, bool parameters)
        {
            using var reader = new QelStreamReader(Assets.Load<DataFile>(ConfigFile.BUNDLE, ConfigFile.WHOLE_FOLDER, name).Bytes.ToArray(), 0, StringType.Point);
            GamePara.LoadConfigsCallBack((System.Collections.Hashtable)reader.ReadObject()!, parameters);
        }
    }
}
