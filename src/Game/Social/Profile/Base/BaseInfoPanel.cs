/*
 * Asks the server for a user when the tab opens and spreads the reply over the person, the guild,
 * the entries and the season tickets. One button serves three purposes: LoadOpen picks sharing for
 * the player himself, FindFriend picks a duel or a friend request for others, and SetFountionBut
 * stores the choice in the field that the click handler calls. In the player's own profile, a
 * change of his data calls ResetOpen. The replies about friends can come after the panel is gone,
 * so their callbacks check Live() before they touch it.
 */
using System.Collections;
using static Keepfall.Game.BaseInfoItemType;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The profile's first tab: who it is, what he has reached, and his seasons.</summary>
public sealed class BaseInfoPanel : UserInfoPanelBase
{
    const int NotPlayed = 670, FirstHero = 100007;

    public PersonView person = null!;
    public GuildView guild = null!;
    public Label idText = null!;
    public Button copyIdBut = null!;

    // Only in the player's own profile.
    public Button settingBut = null!, changeBut = null!, editNameBut = null!;

    /// <summary>The player has new frames or titles, or hasn't seen yet that he can change his name.</summary>
    public SceneObject game_headTip = null!, renameTip = null!;

    public BaseInfoItem[] baseInfoItems = [];
    public SceneObject seasons = null!, noSeasonTip = null!;
    public UserinfoHistorySeasonItem season = null!;

    /// <summary>Shares the player's own profile, calls a friend to a duel, or makes somebody a friend.</summary>
    public Button functionBut = null!;
    public Image functionIcon = null!;
    public Label functionText = null!;
    public Sprite AddFriend_Icon = null!, Battle_Icon = null!, Share_Icon = null!;

    /// <summary>
    /// What a click on the function button does now. OnWake subscribes once and calls through this
    /// field, so a new purpose replaces the old one instead of adding a second handler.
    /// </summary>
    Action? function;
    int[] show_Roles = [];
    /// <summary>
    /// Set once a request to this person has gone out; further clicks then only show a message.
    /// </summary>
    bool IsAddFriend;

    /// <param name="user">The answer to "GetUser".</param>
    public void SetUser(Hashtable user)
    {
        var id = Profile.TargetUserId;
        person.Load(user);
        idText.Text = "ID:" + id;
        guild.Load(user.GetVal<Hashtable>("union"), id);
        // Kept in a field because the entry of favourite heroes and the dialog that chooses them
        // both need it. An empty list falls back to one hero, so neither of them gets an empty
        // array.
        show_Roles = ZMethodTool.Split(user.GetVal("show_roles", ""), ',', 0) is { Length: > 0 } shown ? shown : [FirstHero];
        foreach (var item in baseInfoItems) Fill(item, user);
        ShowSeasons(HashtableTool.ToList<Hashtable>(user["season_info"]) ?? []);
    }

    /// <summary>Lets the player choose the heroes that his profile shows.</summary>
    public void SelectMoreHero()
    {
        if (Profile.IsMe) Ui.Open<PossessHeroDisplayDialog>()?.Open(show_Roles);
    }

    protected override void LoadOpen() => Ask("GetUser", data =>
    {
        SetUser((Hashtable)data!);
        // The user goes along because his "apply" value decides whether a stranger gets the button
        // at all.
        if (!Profile.IsMe) FindFriend((Hashtable)data!);
        else if (Player.canShare()) SetFountionBut("分享", Share_Icon, static () => Ui.OpenSharePanel(ShareType.个人详情分享, false));
    });

    protected override void OnWake()
    {
        functionBut.Clicked += () => function?.Invoke();
        // Hidden until SetFountionBut gives it a purpose. It stays hidden for a stranger whose
        // "apply" is 0, and for the player himself when he can't share.
        functionBut.Object.Active = false;
        settingBut.Clicked += UnlessSearching(static () => Ui.ShowDialog(nameof(Setting)));
        changeBut.Clicked += static () => Ui.OpenHead_Frame_TitleDialog();
        editNameBut.Clicked += UnlessSearching(static () => Ui.EditName());
        copyIdBut.Clicked += () =>
        {
            if (Clipboard.CopyLine($"{Profile.TargetUserId}")) Ui.ShowMessage("ID信息已复制");
        };
        settingBut.Object.Active = changeBut.Object.Active = editNameBut.Object.Active = Profile.IsMe;
        if (Profile.IsMe) Player.UserChanged += ResetOpen;
        JRedPointTools.AddListenter(ShowTips);
        ShowTips();

        static Action UnlessSearching(Action open) => () =>
        {
            // The check runs at each click, not when the handler is made, since the match state
            // can change while the panel is open.
            if (!Ui.CheckMatchStateTips()) open();
        };
    }

    protected override void OnDestroy()
    {
        JRedPointTools.RemoveListenter(ShowTips);
        // Removing a handler that was never added does nothing, so this needs no test for whose
        // profile it was.
        ZUserData.instance?.UserChanged -= ResetOpen;
    }

    /// <summary>
    /// Each entry names its own kind, so the order of the array doesn't matter. A kind without a
    /// case here is left as it was.
    /// </summary>
    void Fill(BaseInfoItem item, Hashtable user)
    {
        switch (item.currentBaseInfoType)
        {
            case 当前段位: Rank("weiwang"); break;
            case 最高段位: Rank("maxweiwang"); break;
            // Must stand before the plain case of the same kind. With 0 points it shows the text
            // for not having played and passes -1, for which UserInfoDanImage takes the sprite
            // "00" instead of the icon for 0 points.
            case 上赛季段位 when Number("last_season_weiwang") == 0: item.Open(Language.Get(NotPlayed), UserInfoDanImage.Unranked); break;
            case 上赛季段位: Rank("last_season_weiwang"); break;
            case 英雄等级: Text("max_role_level"); break;
            case 战塔等级: Text("max_castle_level"); break;
            case 英雄: Share("role_num", GamePara.GetHeroIdAll().Count); break;
            case 皮肤: Share("skin_num", GamePara.WipeOffDefaultSkinAll().Count, WornSkin()); break;
            case 常用英雄: item.Open("", show_Roles); break;
            case 当前奖杯: Text("weiwang"); break;
            case 最高奖杯: Text("maxweiwang"); break;
            case 胜场: Text("win"); break;
            case 总场次: Text("total_battle"); break;
        }

        int Number(string key) => user.GetVal(key, 0);
        // A skin of 0 gives no ids, and BaseInfoItem.Open then hides the picture.
        int[] WornSkin() => user.GetVal<Hashtable>("role_info").GetVal("skin", 0) is > 0 and var worn ? [worn] : [];
        void Text(string key) => item.Open(Number(key).ToString());
        void Share(string key, int all, params ReadOnlySpan<int> ids) => item.Open($"{Number(key)}/{all}", ids);
        // The points serve twice: as the source of the rank's name, and as the id from which the
        // picture finds its emblem.
        void Rank(string key) => item.Open(MWCupAward.RankName(Number(key)), Number(key));
    }

    void ShowTips()
    {
        game_headTip.Active = Profile.IsMe && (Dot(RedPointModuleType.个人详情头像框红点) || Dot(RedPointModuleType.个人详情称号红点));
        renameTip.Active = Dot(RedPointModuleType.个人详情改名红点);

        static bool Dot(RedPointModuleType module) => JRedPointTools.GetRedPointModule(module);
    }

    /// <summary>Friends can be called to a duel, others asked to become friends.</summary>
    void FindFriend(Hashtable user) => Player.GetAllFriendList((code, friends) =>
    {
        if (code != 0 || this.Live() is null) return;
        // A friend is found by his id in the player's own list; only when he isn't there does
        // "apply" count.
        if (((List<Hashtable>)friends!).GetData(Profile.TargetUserId, "id") is { } friend) SetFountionBut("约战", Battle_Icon, () => Invite(friend));
        else if (user.GetVal("apply", 0) != 0) SetFountionBut("加好友", AddFriend_Icon, () => AddFriend(user));
    });

    void SetFountionBut(string text, Sprite icon, Action click)
    {
        functionBut.Object.Active = true;
        functionText.Text = text;
        functionIcon.Sprite = icon;
        function = click;
    }

    void Invite(Hashtable friend)
    {
        // Locked until the reply, so that a second click can't send another invitation meanwhile.
        functionBut.Interactable = false;
        Friendship.Invite(friend, _ => this.Live()?.functionBut.Interactable = true);
    }

    void AddFriend(Hashtable user)
    {
        if (IsAddFriend)
        {
            Ui.ShowMessage("已申请加好友");
            return;
        }
        functionBut.Interactable = false;
        Friendship.Ask(Profile.TargetUserId, asked =>
        {
            // A request that failed leaves this false, so the next click tries again. After one
            // that went out, FindFriend looks at the list anew: somebody who is a friend by then
            // gets the duel button, anybody else keeps this one.
            IsAddFriend = asked;
            if (this.Live() is null) return;
            functionBut.Interactable = true;
            // Residents accept at once.
            if (asked) FindFriend(user);
        });
    }

    /// <summary>The newest season stands first, with its stub out.</summary>
    void ShowSeasons(List<Hashtable> records)
    {
        noSeasonTip.Active = records.Count == 0;
        foreach (var (ticket, record) in seasons.Fill(season, records.OrderByDescending(static record => record.GetVal("id", 0)).ToList()))
        {
            ticket.Open(record);
            // Placed without a tween, as this is the first state and not an answer to a click.
            ticket.Show(ticket.Object.Index == 0, is_anima: false);
            // Removing before adding leaves one subscription even on a ticket that already had it.
            // With two, a single click would pull the stub out and push it back at once.
            ticket.ClickSeasonEvent -= SwicthHistorySeason;
            ticket.ClickSeasonEvent += SwicthHistorySeason;
        }
    }

    /// <summary>Only one season has its stub out.</summary>
    void SwicthHistorySeason(UserinfoHistorySeasonItem clicked)
    {
        // Touches the clicked ticket and the one that is out. With A out, a click on B closes A
        // and opens B, while a click on A just closes it, so all can be closed. The others are
        // skipped and start no needless tween.
        foreach (var ticket in seasons.FindAllBelow<UserinfoHistorySeasonItem>())
            if (ticket == clicked || ticket.isFold) ticket.Show(ticket == clicked && !ticket.isFold, is_anima: true);
    }
}
