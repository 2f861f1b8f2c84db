/*
 * Runs the guild chat drawer, which shows either the chat page or the member list. On start it
 * shows the chat and the online count from the members in memory, then asks the server for fresh
 * statuses, chat messages and open fragment requests. The replies may come after the drawer is
 * gone, so each handler checks that it is still live.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The guild's chat as a drawer over the castle war. Its online count turns it into the list of members and back.</summary>
public sealed class NewChatPanel : SideDrawer<NewChatPanel>
{
    public SceneObject chatPage = null!;
    public MemPanel members = null!;
    public MyAskSkill myAsk = null!;
    public Button onLine = null!;
    public Label onLineText = null!;

    protected override void OnWake()
    {
        base.OnWake();
        onLine.Clicked += () => ShowMembers(!members.Object.Active);
    }

    protected override void OnStart()
    {
        base.OnStart();
        ShowMembers(false);
        ShowOnline();
        Player.FlushMyUnionFriendStatus(() => this.Live()?.ShowOnline());
        Player.GetChatMes()?.OnComplate += (_, _) => Object.Live()?.FindBelow<UnionChatList>()?.Load();
        ZServer.instance?.CallWithoutMask("GetGuildDonationList", (code, data) =>
        {
            // The list covers several members, so the player's own row is picked by "userid".
            // Without one, Find gives null and the request panel hides.
            if (code == 0) this.Live()?.myAsk.Open((HashtableTool.ToList<Hashtable>(data) ?? []).Find(static row => row.GetVal("userid", 0) == Player.userId));
        });
    }

    void ShowOnline()
    {
        // Somebody in a game counts as online too, and so does a member without "is_online", since
        // 0 is the value for free.
        var online = Player.GetUnionMembers().Values.Count(static member => member.GetVal("is_online", 0) != Friendship.Offline);
        onLineText.Text = $"当前在线：{online}/{GamePara.gameConfig.GetVal("unionmemcount", 0)}";
    }

    void ShowMembers(bool show)
    {
        members.Object.Active = show;
        chatPage.Active = !show;
        // Filled on each showing, so the list follows the guild data as it is at that moment.
        if (show) members.Load(Player.GetUnionFormation());
    }
}
