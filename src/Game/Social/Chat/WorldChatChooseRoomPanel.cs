/*
 * Lists the world chat's rooms as rows, and on a successful change of room closes itself and has
 * the open chat panel reload.
 */
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

public sealed class WorldChatChooseRoomPanel : OnceDialog
{
    public SceneObject roomItemParent = null!;
    public Template worldChatRoomItem = null!;

    protected override void OnStart()
    {
        FadeIn();
        MainTalkServer.GetAllChatRooms(rooms =>
        {
            // The reply can arrive after the dialog was closed, when there is nowhere to put rows.
            if (this.Live() is null) return;
            foreach (var room in rooms) worldChatRoomItem.Create(roomItemParent).Get<WorldChatRoomItem>()!.Load(room, ChooseRoom);
        });
    }

    void ChooseRoom(TalkRoom room) => MainTalkServer.instance!.LoginInRoom(room).OnComplate += (code, data) =>
    {
        // On failure the server's data is the message, and the dialog stays open for another
        // choice.
        Ui.ShowMessage(code == 0 ? "切换频道成功" : $"{data}");
        if (code != 0) return;
        this.Live()?.Close();
        WorldChatPanel.current?.FlushData();
    };
}
