/*
 * Opens only once the server has answered with the missing parts and the first comments. Open then
 * fills in what stays fixed for the castle, while ShowCounts, ShowUse and ShowComments redraw what
 * the player's actions change. Likes and posts go through RCWidgetTools, which updates the entries
 * before it calls back here. Replies can arrive after the dialog is closed, so the callbacks check
 * Destroyed before they touch its controls.
 */
namespace Keepfall.Game;

/// <summary>One shared castle: its picture, what the player lacks for it, its likes and comments.</summary>
public sealed class RCInfoDialog : Component
{
    public const int LongestComment = 48;

    /// <summary>
    /// In the order shown: the hot one, the own one, then the newest. NextComments counts it to
    /// find the next page.
    /// </summary>
    List<RCInfoCommentData> comments = [];
    Action? countsChanged;

    public CastlePicture picture = null!;
    public Label costText = null!, limitText = null!, likeText = null!, commentCount = null!, costNotice = null!, useText = null!;
    public Button likeBt = null!, useBt = null!, sendBt = null!, dim = null!;
    public Image likeThumb = null!;
    public InputField input = null!;
    public SceneObject lackPanel = null!, canUseTip = null!, inUseTip = null!, noCommentTip = null!;
    public InstallPartItem[] lackCastleItemList = [];
    public LoopScrollViewV commentScroll = null!;
    public RCScrollFlushController flushController = null!;

    public RCEntry Castle { get; private set; } = null!;

    /// <summary>
    /// None when the notice board is gone.
    /// </summary>
    static RCType OpenList => RecommendCastleWidght.instance?.CurrentType ?? RCType.None;

    /// <param name="countsChanged">Runs after a like or a comment.</param>
    public static void Show(RCEntry castle, Action countsChanged) => RCWidgetTools.GetRecommendCastleInfoCallBack(OpenList, castle, (lacking, comments) =>
    {
        // The board may have closed while the call was under way; the cost limit comes from it, so
        // no dialog opens then.
        if (RecommendCastleWidght.instance is not { } screen || ZUITool.instance?.Open<RCInfoDialog>() is not { } dialog) return;
        // Set before ShowComments, which already runs it through ShowCounts.
        dialog.countsChanged = countsChanged;
        dialog.Open(castle, screen.CostNumber, lacking);
        dialog.ShowComments(comments);
    });

    public void Close()
    {
        ZSoundTool.PlaySound("Panel_Close");
        Object.Destroy();
    }

    protected override void OnWake()
    {
        dim.Clicked += Close;
        likeBt.AddListener(Like, "Btn_SetOn");
        sendBt.AddListener(Send, "Btn_SetOn");
        useBt.AddListener(Use, "Btn_SetOn");
        flushController.FlushData += NextComments;
    }

    void Open(RCEntry castle, int limit, int[] lacking)
    {
        ZSoundTool.PlaySound("Panel_Open");
        Castle = castle;
        // The key holds the castle's id, so each castle has its own draft.
        input.Draft = JRedPointTools.KeyOf($"castle_comment{castle.Id}");
        picture.Show(castle.Layout, castle.Level, castle.Pedestal);
        var cost = castle.Cost;
        costText.Text = $"{cost}";
        costText.Color = RCItem.CostColor(cost);
        limitText.Text = $"/{limit}";

        var affordable = cost <= limit;
        useBt.Interactable = affordable;
        useText.Text = Language.Get(affordable ? LanguageValueType.搭配可使用 : LanguageValueType.搭配不可使用);
        // The lowest castle level whose limit covers the cost, or 0 if none does. With limits of
        // 10, 14 and 18 at levels 1 to 3, a cost of 16 gives level 3.
        var level = GamePara.castle_level.Keys.Order().FirstOrDefault(each => CastleTables.MaxCost(each) >= cost);
        costNotice.Text = affordable || level == 0 ? "" : Language.Get((int)LanguageValueType.搭配费用不足无法使用, cost, level);

        var parts = CastleTables.Rules.Parts;
        // Repeated ids and parts that this client doesn't know are dropped. The best quality comes
        // first, so if there are more parts than tiles, the lesser ones stay out.
        var missing = lacking.Distinct().Where(parts.ContainsKey).OrderByDescending(id => parts[id].Quality).ToArray();
        // A castle over the limit shows neither the missing parts nor the tip that it can be used,
        // only the cost notice.
        lackPanel.Active = affordable && missing.Length > 0;
        canUseTip.Active = affordable && missing.Length == 0;
        foreach (var (place, tile) in lackCastleItemList.Index())
        {
            tile.Object.Active = place < missing.Length;
            if (place < missing.Length) tile.Load(missing[place]);
        }
        ShowUse();
    }

    void ShowUse()
    {
        // The tip and the button exclude each other: a castle whose layout was already taken can't
        // be taken again.
        inUseTip.Active = RCWidgetTools.CurrentIsUse(Castle);
        useBt.Object.Active = !inUseTip.Active;
    }

    void ShowCounts()
    {
        // Runs even when the dialog is gone, so that the poster behind it still gets the new
        // numbers.
        countsChanged?.Invoke();
        if (Destroyed) return;
        likeText.Text = RCItem.CountText(Castle.Likes);
        likeThumb.Material = Castle.IsLiked ? null : Material.Grey;
        commentCount.Text = "评论 " + RCItem.CountText(Castle.Comments);
    }

    void ShowComments(List<RCInfoCommentData> first)
    {
        ShowCounts();
        if (Destroyed) return;
        comments = first;
        commentScroll.Load(comments);
        noCommentTip.Active = comments.Count == 0;
        flushController.FlushScrollInfo();
    }

    /// <summary>
    /// Starts over from the first page. The missing parts in the reply are ignored, since only the
    /// comments are redrawn.
    /// </summary>
    void FlushRecommendCastleInfo() => RCWidgetTools.GetRecommendCastleInfoCallBack(OpenList, Castle, (_, first) => ShowComments(first));

    void NextComments()
    {
        // Ranks count from 1 and only among the newest comments. With the hot one, the own one and
        // 20 newest loaded, the next page starts at 21, not 23.
        var next = comments.Count(comment => comment.type == SkillCommonetType.CurrentNew) + 1;
        RCWidgetTools.GetCastleComments(Castle, next, page =>
        {
            if (Destroyed) return;
            // Null tells the controller that the call failed; the list then stays as it is.
            flushController.Loaded(page?.Count);
            if (page is null) return;
            // An author who is listed already shows that the comments have moved.
            if (page.Exists(comment => comments.Exists(old => old.UserId == comment.UserId)))
            {
                FlushRecommendCastleInfo();
                return;
            }
            // The list must grow along with the scroll, or the next request would ask for this
            // page again.
            comments.AddRange(page);
            commentScroll.AddDataRange(page);
        });
    }

    void Use()
    {
        // Must come before ShowUse, which compares the castle with the id stored here.
        RCWidgetTools.UseCastleData(Castle);
        ShowUse();
    }

    void Like()
    {
        if (Castle.IsLiked)
        {
            ZUITool.instance?.ShowMessage(Language.Get(LanguageValueType.城堡推荐已经点赞));
            return;
        }
        // By the time this callback runs, the like is already counted in Castle, so ShowCounts
        // only has to read it.
        RCWidgetTools.LikeRecommendCastleCallBack(Castle, () =>
        {
            ZUITool.instance?.ShowMessage(Language.Get(LanguageValueType.城堡推荐点赞成功));
            ShowCounts();
            if (!Destroyed) likeThumb.Transform.Tween(Prop.Zoom, 1.3f, .12f).Repeat(2, LoopKind.Yoyo);
        });
    }

    void Send()
    {
        if (ZUITool.instance is not { } ui) return;
        var content = input.Text.Trim();
        // Checked after trimming, so blanks alone count as empty. 48 characters pass, 49 are
        // refused.
        var refusal = content.Length == 0 ? "请先输入内容再发送"
            : content.Length > LongestComment ? $"输入的字数不能超过{LongestComment}"
            : content.HasPB() || !content.IsPlain() ? "不可发送" : null;
        // Settled before sending: an own comment in the list means that the new one takes its
        // place, so the player is asked first and the count doesn't rise.
        var replaces = comments.Exists(comment => comment.type == SkillCommonetType.My);
        if (refusal is not null) ui.ShowMessage(refusal);
        else if (replaces) ui.DialogOpen(Language.Get(LanguageValueType.城堡推荐输入新评论), Post, cancelBtn: true);
        else Post();

        // The notice goes through the captured ui and so appears even if the dialog was closed
        // meanwhile; only the input field needs it alive.
        void Post() => RCWidgetTools.CommentRecommendCastleCallBack(Castle, content, replaces, () =>
        {
            if (replaces) ui.ShowMessage(Language.Get(LanguageValueType.城堡推荐更新评论));
            input.EndDraft();
            if (!Destroyed) input.Text = "";
            FlushRecommendCastleInfo();
        });
    }
}
