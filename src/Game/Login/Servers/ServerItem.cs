/*
 * Displays one server and passes on clicks on it. ServerListDialog calls Load for each row it
 * shows, and that call sets serverId and openServer, on which highlighting and clicks then depend.
 */
using System.Collections;
using System.Globalization;

namespace Keepfall.Game;

/// <summary>A row of the server list.</summary>
public sealed class ServerItem : Component
{
    /// <summary>
    /// Differs from the 0 that Load stores for a server whose data has no "id".
    /// </summary>
    const int Empty = -1;

    /// <summary>The status pictures of servers that aren't open yet, and of open ones.</summary>
    public Sprite abnormal = null!, normal = null!;

    public SceneObject hasRole = null!, noRole = null!, selectedBg = null!, newTip = null!;
    public Label hasRoleserverName = null!, noRoleserverName = null!, playerName = null!;
    public Image hasRoleStatus = null!, noRoleStatus = null!, playerHead = null!;

    /// <summary>Raised by a click on an open server.</summary>
    public event QelEvent<ServerItem>? OnClick;

    public int serverId { get; private set; } = Empty;

    public bool openServer { get; private set; }

    /// <summary>
    /// A missing or unreadable date becomes the year 1. As "open_time" it makes the server count as
    /// open; as "tag_endtime" it keeps the new tag hidden.
    /// </summary>
    public static DateTime TimeOf(Hashtable info, string key) =>
        DateTime.TryParse(info.GetVal(key, ""), CultureInfo.InvariantCulture, out var time) ? time : default;

    /// <param name="info">Null for the empty row that separates groups.</param>
    public void Load(Hashtable? info)
    {
        // Clears what an earlier server left, because a null row returns right after this. With
        // openServer false, an empty row ignores clicks and can't be highlighted.
        selectedBg.Active = noRole.Active = hasRole.Active = newTip.Active = openServer = false;
        serverId = Empty;
        if (info is null) return;
        var (now, role) = (Device.Now, info.GetVal("roleid", ""));
        openServer = now >= TimeOf(info, "open_time");
        serverId = info.GetVal("id", 0);
        noRole.Active = role is "" or "0";
        hasRole.Active = !noRole.Active;
        noRoleserverName.Text = hasRoleserverName.Text = serverId.ToString();
        noRoleStatus.Sprite = hasRoleStatus.Sprite = openServer ? normal : abnormal;
        newTip.Active = TimeOf(info, "tag_starttime") < now && now < TimeOf(info, "tag_endtime");
        if (!hasRole.Active) return;
        playerName.Text = info.GetVal("player_name", "");
        // A head missing from the atlas gives null, as canNull allows, and "3002" takes its place.
        playerHead.Sprite = Head(GamePara.GetHead(role)) ?? Head("3002");

        static Sprite? Head(string name) => ZResTool.GetSprite(ZResTool.AtlasType.playerhead, name, canNull: true);
    }

    public void Selected() => selectedBg.Active = openServer;

    public void UnSelected() => selectedBg.Active = false;

    public void Click()
    {
        if (openServer) OnClick?.Invoke(this);
    }
}
