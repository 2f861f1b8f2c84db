using System.Collections;

namespace Keepfall.Game;

/// <summary>The room in which two players get ready for a raid.</summary>
[Placeholder("boss raid")]
public sealed class DBRoomPanel : Component
{
    double fightAt;

    /// <summary>Those whom the player can invite.</summary>
    public List<Hashtable> friendDatas { get; private set; } = [];

    public DBReadyPanel panel_ready { get; private set; } = null!;

    /// <summary>Seconds until the fight begins.</summary>
    public double LeftTime => Math.Max(0, fightAt - Time.Now);

    public void Load(Hashtable room)
    {
        RoomData.isMaster = room.GetVal("ownerid", 0) == ZUserData.instance?.userId;
        panel_ready.SetReadyStatus(room.GetVal("isready", 0) == 1);
        panel_ready.SetRoomName(room.GetVal("name", ""));
        panel_ready.SetLevelLimit(room.GetVal("herolevel", ""));
        panel_ready.SetRoomPassWord(room.GetVal("password", ""));
    }

    /// <summary>Reloads the friends who can be invited.</summary>
    public void FlushDataWithInRoom() => ZUserData.instance?.GetAllFriendList((_, friends) => friendDatas = [.. (List<Hashtable>)friends!]);

    public void ShowTimer(float time) => fightAt = Time.Now + time;

    protected override void OnWake() => panel_ready = new SceneObject(nameof(panel_ready), Object).Add<DBReadyPanel>();
}
