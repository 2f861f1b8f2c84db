/*
 * Fetches a user's record from the server and lays it out on one card, for the player himself or
 * somebody else. The static Open makes the call and hands the answer to Load, which stores the
 * record and its id before the Show methods read them. Own cards get the buttons for changing the
 * head and for the battle log. For others, the friend list is asked first, and its answer decides
 * between the buttons for adding and deleting.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The card of a player: his hero, castle and deck at one glance.</summary>
public sealed class MyInfoDialog : OnceDialog
{
    /// <summary>
    /// FirstFavourite stands in as the favourite hero when the record names none.
    /// </summary>
    const int MostSkills = 7, FirstFavourite = 100008;

    /// <summary>Of a legendary skill's tile, compared with the others.</summary>
    const float LegendSize = 102 / 82f;

    public PersonView person = null!;
    public GuildView guild = null!;
    public HeroDisplayItem heroFigure = null!;
    public CastlePicture castle = null!;
    public Image rankIcon = null!, heroHead = null!;
    public Slider experience = null!;
    public Label idText = null!, heroLabel = null!, castleLabel = null!, userLvText = null!, userExpText = null!, heroName = null!;
    public Label rankName = null!, rankPoint = null!, maxRankPoint = null!, fightCount = null!;
    public Label gotSkills = null!, gotCastles = null!, unionwarVictoryCount = null!, unionwarPoint = null!, donateCardCount = null!;

    /// <summary>The played deck, or a text where it is empty.</summary>
    public SceneObject skillParent = null!, text_noskill = null!;
    public AwardTemp icon = null!;

    // For another player one of these, for oneself the other two.
    public Button applyFriend = null!, deleteFriend = null!;
    public Button btn_change = null!, btn_log = null!;

    Hashtable user = [];
    /// <summary>
    /// Taken from "id" in the record, or from "userid" where "id" is missing or 0.
    /// </summary>
    int id;

    /// <summary>
    /// The total behind the slash in gotSkills. An exclusive skill counts only if its hero is in
    /// the game's hero list, so skills of unlisted heroes don't raise the total.
    /// </summary>
    static int AllSkills => GamePara.nfskill.Values.Count(static skill =>
        skill.GetVal("category", 0) is CardState.Common or CardState.Legend
        || skill.GetVal("category", 0) == CardState.Exclusive && GamePara.GetHeroIdAll().Contains(skill.GetVal("roleid", 0)));

    /// <summary>
    /// Hidden parts are left out, and a part without a "hidden" entry counts as visible.
    /// </summary>
    static int AllParts => GamePara.castle_parts.Values.Count(static part => part.GetVal("hidden", 0) == 0);

    /// <summary>Shows the card of a player or a resident, unless he has closed his profile.</summary>
    public static void Open(int userId) => ZServer.instance!.CallWithoutDialog("GetUser", (code, answer) =>
    {
        // The answer is the user's table only with code 0; otherwise it is shown as a message and
        // no card opens.
        if (code == 0) ZUITool.instance?.Open<MyInfoDialog>()?.Load((Hashtable)answer!);
        else ZUITool.instance?.ShowMessage($"{answer}");
    }, userId);

    /// <param name="data">The answer to "GetUser".</param>
    public void Load(Hashtable data)
    {
        (user, id) = (data, data.GetVal("id", 0) is not 0 and var own ? own : data.GetVal("userid", 0));
        person.Load(data);
        guild.Load(data.GetVal<Hashtable>("union"), id);
        idText.Text = "ID:" + id;
        ShowFigures();
        ShowHero();
        ShowCastle();
        LoadSkill();
        ShowButtons();
        FadeIn();
    }

    protected override void OnWake()
    {
        base.OnWake();
        applyFriend.Clicked += Apply;
        deleteFriend.Clicked += () => Friendship.End(id, () =>
        {
            // Stands outside the Live check, so the friend list loses the entry even if this card
            // has been closed meanwhile.
            FriendDialog.current?.Remove(user, FriendDialog.FriendType.myFriend);
            this.Live()?.ShowFriend(false);
        });
        // The button shows only on one's own card, so FlushHead can reload the person from the
        // player's own record.
        btn_change.Clicked += () => Ui.OpenHead_Frame_TitleDialog()?.OnClose += FlushHead;
        btn_log.Clicked += () =>
        {
            Close();
            Ui.MyUserInfo(UserInfoType.Battle);
        };
    }

    /// <summary>The player may have chosen another frame, title or name.</summary>
    void FlushHead() => this.Live()?.person.Load(Player.GetUser());

    void ShowFigures()
    {
        var points = user.GetVal("weiwang", 0);
        rankIcon.Sprite = ZResTool.GetRankIcon(points);
        rankName.Text = MWCupAward.RankName(points);
        rankPoint.Text = RankNumberOrStarLevelShow.Text(points);
        maxRankPoint.Text = $"最高 {user.GetVal("maxweiwang", 0)}";
        fightCount.Text = $"{user.GetVal("win", 0)}胜";
        gotSkills.Text = $"{user.GetVal("skillcount", 0)}/{AllSkills}";
        gotCastles.Text = $"{user.GetVal("castlecount", 0)}/{AllParts}";
        unionwarVictoryCount.Text = user.GetVal("union_battle_win", 0).ToString();
        unionwarPoint.Text = user.GetVal("union_battle_score", 0).ToString();
        donateCardCount.Text = user.GetVal("union_donation", 0).ToString();
    }

    void ShowHero()
    {
        // "account" holds level, experience gained and experience needed. "12,300,1000" gives
        // level 12, the text 300/1000 and a slider at 0.3; parts missing at the end become 0.
        var account = ZMethodTool.Split(user.GetVal("account", ""), ',', 0);
        var (level, gained, needed) = (account.ElementAtOrDefault(0), account.ElementAtOrDefault(1), account.ElementAtOrDefault(2));
        var played = user.GetVal<Hashtable>("role_info");
        heroFigure.Init(played.GetVal("skin", 0));
        heroLabel.Text = $"{NameOf(played.GetVal("roleid", 0))} {level}级";
        var favourite = user.GetVal("mostHeroId", 0) is not 0 and var most ? most : FirstFavourite;
        heroName.Text = NameOf(favourite);
        heroHead.Sprite = ZResTool.GetToolIcon(favourite);
        userLvText.Text = level.ToString();
        // Residents and heroes of the highest grade need none.
        experience.Object.Active = needed != 0;
        // Leaves before the division, which has no usable result when needed is 0.
        if (needed == 0) return;
        userExpText.Text = $"{gained}/{needed}";
        // The cast keeps the fraction; whole numbers would turn 300/1000 into 0.
        experience.Value = (float)gained / needed;

        static string NameOf(int hero) => GamePara.GetHeroConfig(hero).GetVal("name", "");
    }

    void ShowCastle()
    {
        var built = user.GetVal<Hashtable>("castledata");
        var level = built.GetVal("level", 0);
        castleLabel.Text = $"战塔 {level}级";
        // Without a list of parts the castle is still drawn, from an empty list.
        var parts = HashtableTool.ToList<Hashtable>(user["nowcastle"]) ?? [];
        castle.Show(parts.ConvertAll(PlacedPart.FromHt), level, built.GetVal("skin", 0));
    }

    void LoadSkill()
    {
        // Sorted by category, then id, so the same deck looks the same each time. The cut comes
        // after the sort: of eight skills, the last in this order is left out.
        var skills = (HashtableTool.ToList<Hashtable>(user["skill_infos"]) ?? []).Select(static info => GamePara.nfskill[info.GetVal("skillid", "")!])
            .OrderBy(static skill => skill.GetVal("category", 0)).ThenBy(static skill => skill.GetVal("id", 0)).Take(MostSkills).ToList();
        text_noskill.Active = skills.Count == 0;
        foreach (var (tile, skill) in skillParent.Fill(icon, skills))
        {
            tile.Load(new Prize(Prize.SkillCards + skill.GetVal("id", 0), 1));
            // The size is set for the other skills too, so no tile depends on an earlier size. A
            // legendary one gets 102/82, about 1.24.
            Prop.Zoom.Set(tile.Transform, skill.GetVal("category", 0) == CardState.Legend ? LegendSize : 1);
        }
    }

    void ShowButtons()
    {
        var isMe = id == Player.userId;
        btn_change.Object.Active = btn_log.Object.Active = isMe;
        // Both stay hidden until the friend list has come, so neither offers a wrong choice
        // meanwhile.
        applyFriend.Object.Active = deleteFriend.Object.Active = false;
        if (!isMe) FindFriend();
    }

    void FindFriend() => Player.GetAllFriendList((code, friends) =>
    {
        // After a failure the buttons stay as they were. The card may be closed before the answer
        // comes, hence the Live check.
        if (code == 0) this.Live()?.ShowFriend(((List<Hashtable>)friends!).GetData(id, "id") is not null);
    });

    void ShowFriend(bool isFriend)
    {
        applyFriend.Object.Active = !isFriend;
        deleteFriend.Object.Active = isFriend;
    }

    void Apply()
    {
        // A missing "apply" counts as a refusal, and the request isn't sent.
        if (user.GetVal("apply", 0) == 0)
        {
            Ui.DialogOpen("该玩家拒绝好友申请");
            return;
        }
        // Blocks a second request while the first is under way; the callback unlocks the button
        // whatever the result.
        applyFriend.Interactable = false;
        Friendship.Ask(id, _ =>
        {
            // Must come first, as the lines after it touch the button and start another call.
            if (this.Live() is null) return;
            applyFriend.Interactable = true;
            // Residents accept at once.
            FindFriend();
        });
    }
}
