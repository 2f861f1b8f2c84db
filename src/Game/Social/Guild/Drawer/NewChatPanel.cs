using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The guild's chat as a drawer over the castle war. Its online count turns it into the list of members and back.</summary>
public sealed class NewChatPanel : QelSingleton<NewChatPanel>
{
    const float SlideSeconds = .25f;

    public UiRect drawer = null!;
    public SceneObject chatPage = null!;
    public MemPanel members = null!;
    public MyAskSkill myAsk = null!;
    public Button onLine = null!;
    public Label onLineText = null!;

    bool closing;

    public void Close()
    {
        if (closing) return;
        closing = true;
        ZSoundTool.PlaySound("Panel_Close");
        drawer.Tween(Prop.AnchoredX, -Width, SlideSeconds).WhenDone(Object.Destroy);
    }

    protected override void OnWake()
    {
        base.OnWake();
        onLine.Clicked += () => ShowMembers(!members.Object.Active);
    }

    protected override void OnStart()
    {
        ZSoundTool.PlaySound("Panel_Open");
        drawer.SlideFrom(new(-Width, 0), SlideSeconds);
        ShowMembers(false);
        var all = Player.GetUnionMembers().Values;
        onLineText.Text = $"当前在线：{all.Count(static member => member.GetVal("is_online", 0) != Friendship.Offline)}/{GamePara.gameConfig.GetVal("unionmemcount", 0)}";
        Player.GetChatMes()?.OnComplate += (_, _) => Object.Live()?.FindBelow<UnionChatList>()?.Load();
        ZServer.instance?.CallWithoutMask("GetGuildDonationList", (code, data) =>
        {
            if (code == 0) this.Live()?.myAsk.Open((HashtableTool.ToList<Hashtable>(data) ?? []).Find(static row => row.GetVal("userid", 0) == Player.userId));
        });
    }

    /// <summary>With the handle at its edge.</summary>
    float Width => drawer.Size.X + 60;

    void ShowMembers(bool show)
    {
        members.Object.Active = show;
        chatPage.Active = !show;
        if (show) members.Load(Player.GetUnionFormation());
    }
}
