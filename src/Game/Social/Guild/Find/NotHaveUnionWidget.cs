/*
 * Lists guilds, shows the chosen one in detail and sends applications to one guild or to several
 * in turn. FlushTemp asks the server for guilds, LoadUnions fills the rows from the answer and
 * selects the first, and OnClickInfo keeps _selectTemp and the detail fields in step. The apply
 * button goes through _OnClickApplyBtn to Apply, while ApplyAllUnion starts a routine that waits
 * for each answer before it asks the next guild. Founding and both ways of applying first have to
 * pass MayJoin.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Where a player without a guild finds one, or founds his own.</summary>
public sealed class NotHaveUnionWidget : ZWidget<NotHaveUnionWidget>
{
    /// <summary>How a guild takes new members.</summary>
    public const int AtOnce = 0, Reviewed = 1, Nobody = 2;

    const int NothingTyped = 441, AboutGuild = 436, AboutDeclaration = 437, AboutApplying = 440, Contact = 1376;
    /// <summary>
    /// Text ids for Language.Get. WaitHours is filled with hours and minutes, WaitMinutes with
    /// minutes alone.
    /// </summary>
    const int WaitHours = 212, WaitMinutes = 213, Sent = 880, SentBefore = 881, Full = 883;

    public InputField inputUnionName = null!;
    public Button searchBt = null!, applyAllBt = null!, createBt = null!, createInsteadBt = null!, applyBt = null!, chatLeaderBt = null!, headBt = null!;
    public Button emblemInfo = null!, declarationInfo = null!, applyInfo = null!;
    public ScrollView unions = null!;
    public SceneObject leadInfo = null!, applyAllRedPoint = null!, refuseApply = null!;

    /// <summary>Stands in place of an empty list.</summary>
    public SceneObject emptyTip = null!;
    public Label emptyText = null!;
    public NewUnionTemp unionTemp = null!;

    // The chosen guild.
    public Image unionIcon = null!;
    public ResidentMark unionName = null!;
    public PersonView leader = null!;
    public Label declaration = null!, applyText = null!, applyBtText = null!;

    /// <summary>
    /// Null while no guild is listed; the apply button and the arrow keys then do nothing.
    /// </summary>
    NewUnionTemp? _selectTemp;

    /// <summary>
    /// The parent of the rows. A row's child index is its place in the list, which OnFrame relies
    /// on.
    /// </summary>
    SceneObject Rows => unions.Content.Object;

    /// <summary>
    /// Is 0 when no row is chosen or the guild's data has no user_id.
    /// </summary>
    int LeaderId => _selectTemp?.data.GetVal("user_id", 0) ?? 0;

    /// <summary>"无限制", "人工审核" or "拒绝申请".</summary>
    public static string RuleName(int agreeType) => agreeType switch { AtOnce => "无限制", Reviewed => "人工审核", _ => "拒绝申请" };

    /// <summary>Whoever has left a guild waits a while before he joins or founds another, and is told how long.</summary>
    public static bool MayJoin()
    {
        // The wait ends guild_cdtime seconds after the time in guild_cd, measured by the server's
        // clock. With guild_cd at 10:00, 7200 seconds and a server time of 11:30, 30 minutes are
        // left.
        var wait = GamePara.TimeStampToTime(Player.GetUser().GetVal("guild_cd", 0L))
            .AddSeconds(GamePara.gameConfig.GetVal("guild_cdtime", 0)) - GamePara.GetServerTime();
        if (wait <= TimeSpan.Zero) return true;
        // A wait of 90 minutes gives Hours 1 and Minutes 30 and takes the first text. One of 40
        // seconds gives Minutes 0, which is raised to 1 so that the player isn't told to wait 0
        // minutes.
        if (wait.Hours >= 1) Ui.ShowMessage(Language.Get(WaitHours, wait.Hours, wait.Minutes));
        else Ui.ShowMessage(Language.Get(WaitMinutes, Math.Max(1, wait.Minutes)));
        return false;
    }

    public override void Open()
    {
        base.Open();
        // With WasOpen set, the typed text, the list and the chosen row stay as they are.
        if (WasOpen) return;
        leadInfo.Active = emptyTip.Active = false;
        // Has to be empty before FlushTemp, which would otherwise search for the text of the last
        // visit.
        inputUnionName.Text = "";
        FlushTemp();
        ZSoundTool.PlaySound("Panel_Open");
    }

    /// <summary>Searches for what was typed, or shows guilds that fit the player.</summary>
    public void FlushTemp()
    {
        // Text that HasPB reports is refused here and not sent. Empty text asks for
        // GetPartUnionDatas, other text for SearchUnion, and both answers go to LoadUnions.
        var text = inputUnionName.Text.Trim();
        if (text.HasPB()) Ui.ShowMessage("昵称中包含敏感词汇");
        else if (text.Length == 0) ZServer.instance!.Call("GetPartUnionDatas", LoadUnions);
        else ZServer.instance!.Call("SearchUnion", LoadUnions, text);
    }

    protected override void OnWake()
    {
        base.OnWake();
        topUI!.BackCallBack += Back;
        topUI.Load(SystemType.公国);
        searchBt.Clicked += Search;
        applyAllBt.Clicked += ApplyAllUnion;
        createBt.Clicked += Found;
        createInsteadBt.Clicked += Found;
        applyBt.Clicked += _OnClickApplyBtn;
        chatLeaderBt.Clicked += _ChatLeader;
        // LeaderId is read at the click, so the button follows the selection.
        headBt.Clicked += () => Ui.NewUserInfoDialog(LeaderId);
        emblemInfo.AddToolDialogClick(AboutGuild);
        declarationInfo.AddToolDialogClick(AboutDeclaration);
        applyInfo.AddToolDialogClick(AboutApplying);
        JRedPointTools.AddListenter(_CheckApplyAllRedPoint);
        // The listener reports later changes; this call sets the dot for the first time.
        _CheckApplyAllRedPoint();
    }

    protected override void OnFrame()
    {
        var step = Keys.Step(Key.Up, Key.Down);
        // The arrow keys rest while no guild is chosen or the dialog for founding a guild is open
        // above the list.
        if (step == 0 || _selectTemp is null || NewUnionEditDialog.current is not null) return;
        // Clamping stops the selection at both ends: with five rows, Down on index 4 gives 5 and
        // then 4 again, and Up on index 0 stays at 0.
        var next = Rows.Child(Math.Clamp(_selectTemp.Object.Index + step, 0, Rows.ChildCount - 1));
        OnClickInfo(next.Get<NewUnionTemp>()!);
        unions.Reveal(next.Rect);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Pairs with AddListenter in OnWake, so that a destroyed widget isn't called for a changed
        // dot.
        JRedPointTools.RemoveListenter(_CheckApplyAllRedPoint);
    }

    static void Found()
    {
        if (MayJoin()) NewUnionEditDialog.Open(isNew: true);
    }

    void Back()
    {
        // Leaving by the back button counts as having seen the invitation, just as applying to all
        // does.
        MarkSeen();
        Ui.BackOrHome();
    }

    /// <summary>Puts out the dot that invites to join a guild.</summary>
    static void MarkSeen()
    {
        Player.isShowUnion = true;
        JRedPointTools.CheckModuleRedPoint(RedPointModuleType.未加入公国红点);
    }

    void _CheckApplyAllRedPoint() => applyAllRedPoint.Active = JRedPointTools.GetRedPointModule(RedPointModuleType.未加入公国红点);

    void Search()
    {
        // An empty field is refused here because FlushTemp would take it as a wish for suggested
        // guilds.
        if (inputUnionName.Text.Trim().Length == 0) Ui.ShowMessage(Language.Get(NothingTyped));
        else FlushTemp();
    }

    void LoadUnions(int code, object? data)
    {
        // The answer can come after the widget has gone. A failed call leaves the old list and
        // selection in place.
        if (code != 0 || this.Live() is null) return;
        // Forgotten before the rows are filled, so that OnClickInfo doesn't unmark a row of the
        // previous list and an empty result leaves nothing to apply to.
        _selectTemp = null;
        // A missing list counts as empty, and guilds whose member count is 0 or absent are
        // dropped.
        var found = (HashtableTool.ToList<Hashtable>(data) ?? []).FindAll(static union => union.GetVal("count", 0) > 0);
        leadInfo.Active = found.Count > 0;
        emptyTip.Active = found.Count == 0;
        emptyText.Text = $"没有找到“{inputUnionName.Text.Trim()}”";
        foreach (var (row, union) in Rows.Fill(unionTemp, found)) row.Load(union, OnClickInfo);
        if (found.Count > 0) OnClickInfo(Rows.Child(0).Get<NewUnionTemp>()!);
    }

    void OnClickInfo(NewUnionTemp row)
    {
        // Unmarking comes before marking, so a second click on the chosen row leaves it marked.
        _selectTemp?.SetMaskShow(false);
        _selectTemp = row;
        row.SetMaskShow(true);
        var union = row.data;
        unionIcon.Sprite = UnionInfoBase.EmblemOf(union);
        unionName.ShowGuild(union.GetVal("id", 0), union.GetVal("name", ""));
        // The guild's data holds the leader's name under user_name, while the view is given it
        // under name.
        leader.Load(new() { ["name"] = union["user_name"], ["head"] = union["head"], ["headbox"] = union["headbox"] });
        declaration.Text = union.GetVal("declaration", "") is { Length: > 0 } text ? text : "暂无宣言";
        applyText.Text = RuleName(row.agreeType);
        // The button and the refusal notice exclude each other: a guild that takes nobody shows
        // only the notice.
        applyBt.Object.Active = row.agreeType != Nobody;
        refuseApply.Active = row.agreeType == Nobody;
        // A guild that takes players at once offers to join even if an application is pending.
        // Otherwise a pending application changes the text and greys the image, but the button
        // stays clickable so that _OnClickApplyBtn can look up the rule again.
        applyBtText.Text = row.agreeType == AtOnce ? "加入公国" : row.apply ? "已申请" : "申请加入";
        applyBt.Get<Image>()!.Material = row.agreeType != AtOnce && row.apply ? Material.Grey : null;
    }

    void _OnClickApplyBtn()
    {
        // The pattern keeps the row in a local, so the callbacks below work on this row even if
        // another is chosen meanwhile.
        if (_selectTemp is not { } row || !MayJoin()) return;
        // For a pending application the guild's present rule is fetched first. If it is still not
        // AtOnce, or missing, the player is told that he has already applied and no second
        // application goes out.
        if (row is { apply: true, agreeType: Reviewed }) Player.GetCurrentUnionData(row.unionId, guild =>
        {
            // It may take everybody by now.
            if (guild.GetVal("agree_type", Reviewed) != AtOnce) Ui.ShowMessage(Language.Get(SentBefore));
            else if (this.IsLive())
            {
                // The new rule goes into the row's data and is loaded before Apply, whose callback
                // decides by row.agreeType.
                row.data["agree_type"] = AtOnce;
                row.Load(row.data, OnClickInfo);
                Apply(row);
            }
        });
        else Apply(row);
    }

    void Apply(NewUnionTemp row)
    {
        if (!row.canJoin)
        {
            Ui.ShowMessage(Language.Get(Full));
            return;
        }
        // The second click of a double click would ask a guild that has just let him in.
        ClickPause.Begin();
        Player.ApplyJoinUnion(row.unionId, () =>
        {
            // Who is let in at once hears of it by a push.
            if (row.agreeType != Reviewed) return;
            Ui.ShowMessage(Language.Get(Sent));
            // The message above appears even if the widget has closed by now; only the row needs a
            // living widget.
            if (this.Live() is null) return;
            // Marks the application in the local data, so that the reloaded row and the button
            // show it without another request for the list.
            row.data["applyinfo"] = 1;
            row.Load(row.data, OnClickInfo);
            OnClickInfo(row);
        });
    }

    void ApplyAllUnion()
    {
        ZSoundTool.PlaySound("Form_Open");
        if (!MayJoin()) return;
        if (Rows.ChildCount == 0) Ui.ShowMessage("公国列表为空");
        else StartRoutine(ApplyAllUnionTask());
    }

    /// <summary>Asks one guild after the other, until one lets the player in at once.</summary>
    IEnumerator ApplyAllUnionTask()
    {
        MarkSeen();
        // The server names the guilds to ask, so the routine isn't bound to the rows on the
        // screen.
        var reachable = ZServer.instance!.Invok("GetReachAskUnion", 0);
        yield return reachable;
        if (reachable.code != 0) yield break;
        var asked = 0;
        foreach (var union in HashtableTool.ToList<Hashtable>(reachable.data) ?? [])
        {
            // Guilds that already have an application are passed over and don't count as asked.
            if (union.GetVal("apply", 0) == 1) continue;
            var request = ZServer.instance!.Invok("ApplyJoinUnion", union.GetVal("id", 0));
            yield return request;
            // Ends without a closing message on a failure, or once a guild that takes players at
            // once has accepted, since the player then has a guild and must not ask more.
            if (request.code != 0 || union.GetVal("agree_type", 0) == AtOnce) yield break;
            asked++;
        }
        // With three guilds, one already applied to and two reviewing, asked is 2 and the text is
        // Sent. If none was left to ask, asked is 0 and the text is SentBefore.
        Ui.ShowMessage(Language.Get(asked > 0 ? Sent : SentBefore));
        FlushTemp();
    }

    void _ChatLeader()
    {
        // Copies the leader's id, such as #17 for id 17, before the dialog offers the way to the
        // friends screen.
        Clipboard.Text = "#" + LeaderId;
        Ui.OpenZGameDialog(static () => Ui.SkipWidget(SystemType.好友), Contact);
    }
}
