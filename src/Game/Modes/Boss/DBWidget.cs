using System.Collections;

namespace Keepfall.Game;

/// <summary>The screen of the boss that two players raid together.</summary>
[Placeholder("boss raid")]
public sealed class DBWidget : ZWidget<DBWidget>
{
    /// <summary>Null until the player has entered a room.</summary>
    public DBRoomPanel? panel_room;

    /// <summary>The search for a partner; null until the first one.</summary>
    public DBPipeiPanel? panel_pipei;

    /// <summary>Asks the server which room the player is in, and shows it. Without a room, the panel is hidden.</summary>
    /// <param name="ac">Runs when the room shows.</param>
    public void OpenRoomPanel(Action? ac = null) => ZServer.instance?.Call("GetBossRoomInfo", (code, data) =>
    {
        if (code != 0) Log.Error("GetBossRoomInfo协议调用失败");
        else if (this.Live() is null) return;
        else if (data is Hashtable room)
        {
            panel_room ??= new SceneObject(nameof(panel_room), Object).Add<DBRoomPanel>();
            panel_room.Object.Active = true;
            panel_room.Load(room);
            ac?.Invoke();
        }
        else if (panel_room is not null) panel_room.Object.Active = false;
    });
}
