/*
 * Shows one room with its head count, marks the one the player is in, and asks for confirmation
 * before handing another to the callback.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A room of the world chat to choose.</summary>
public sealed class WorldChatRoomItem : Component
{
    public Label countText = null!;
    public Button item = null!;
    public SceneObject currentMark = null!, go = null!;

    public void Load(TalkRoom room, Action<TalkRoom> changeRoom)
    {
        var isCurrent = room.roomid == MainTalkServer.instance!.roomId;
        countText.Text = $"{room.roomid}号房间 · {room.count}人";
        currentMark.Active = isCurrent;
        go.Active = !isCurrent;
        // Each Load adds a handler, so a row is loaded once. isCurrent stays as it was at that
        // moment.
        item.Clicked += () =>
        {
            if (isCurrent) Ui.ShowMessage("目前已经在该房间内");
            else Ui.OpenSecondRightDialog("提示", $"确认切换到世界频道{room.roomid}么", () => changeRoom(room));
        };
    }
}
