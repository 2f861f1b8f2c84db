/*
 * Builds a view of one skill or castle part from a CardState, with its progress, its numbers, a
 * small preview and the buttons that act on it. OpenDialog stores the id and kind, then Show makes
 * the card and hands it to the tags, the actions and the attribute rows. So id and type must be
 * set before Show runs, and the preview, likes and comments, which read the card, come after it.
 * showsPve picks the value column for the rows and for the secondary dialog. Likes and comments
 * are loaded by a coroutine, for skills and not for castle parts.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>What a skill or a castle part does, and the player's progress with it.</summary>
public sealed partial class SkillInfoDialog : QelSingleton<SkillInfoDialog>
{
    const int RaisedOrder = 20002;
    const int LikedText = 218, AlreadyLikedText = 222, CostText = 249, QualityText = 257, ClassText = 258, TypeText = 1163;
    const int PartLevelText = 251, SkillLevelText = 252, SkillFragmentsText = 259, PartFragmentsText = 415;

    /// <summary>The "type" of tasks that ask to read about a card, and the seconds that this takes.</summary>
    const int ReadingTask = 2, ReadingTime = 3;

    /// <summary>Heights on the right page: of the tabs, and of an attribute with its gap.</summary>
    const float TabsHeight = 62, AttributeHeight = 44;

    /// <summary>The ink of the name and level on the left page, by quality.</summary>
    static readonly Color[] inks =
        [Color.Parse("#5b6b6b"), Color.Parse("#1f7d52"), Color.Parse("#1f57b5"), Color.Parse("#6b3fc4"), Color.Parse("#b8501a")];

    /// <summary>The castle editor sets both before it opens the dialog for a placed part.</summary>
    public static int leftCastleSkin;
    /// <summary>
    /// Both are static, so they keep their values from one opening to the next. While this is true,
    /// leftCastleSkin replaces the skin in the player's own record.
    /// </summary>
    public static bool isLeftCastle;

    public MargeSkillMainUiShow cardFace = null!;
    public FragmentBar fragmentBar = null!;
    public Template attributeTemp = null!;
    public CommentDailog commentDailog = null!;
    public Image rays = null!, qualityBg = null!, typeBg = null!, likeIcon = null!;
    public Label titleName = null!, titleLevel = null!, describe = null!, qualityText = null!, classText = null!, typeText = null!;
    public Label lvUpText = null!, coinText = null!, bottomTip = null!, likeCount = null!;
    public Button lvUpBtn = null!, purposeCardBtn = null!, maskBtn = null!, closeBtn = null!, likeBtn = null!, pvpBtn = null!, pveBtn = null!;
    public Button frameBtn = null!, gradeBtn = null!, costBtn = null!, skillTypeBtn = null!;
    public SceneObject numbers = null!, attributes = null!, coinPrice = null!, pvpMark = null!, pveMark = null!;
    public SkillPreview preview = null!;
    public AttributeSecondDataInfoDialog secondDialog = null!;
    public SkillTypeInfoDiaLog skillTypeDialog = null!;
    public CastleItemSkinDialog skinPage = null!;

    /// <summary>
    /// Null until Show has run. The click handlers read this field when clicked, so they act on the
    /// card shown last.
    /// </summary>
    CardState card = null!;
    /// <summary>
    /// Also true in a tournament, where the player's own cards can be looked at but not changed.
    /// </summary>
    bool _isOtherView;
    bool showsPve;
    /// <summary>
    /// Null until the summary request has succeeded. A click on the like button then changes this
    /// same table in place.
    /// </summary>
    Hashtable? _likeData;

    public int id { get; private set; }

    public CardInfoToolType type { get; private set; }

    bool IsPart => type == CardInfoToolType.Castle;

    /// <summary>
    /// Without user data it stops early: the object is active and id and type are set, but no card
    /// is built.
    /// </summary>
    public void OpenDialog(int id, bool isOtherView, CardInfoToolType type)
    {
        _isOtherView = isOtherView || InTournament;
        this.id = id;
        this.type = type;
        Object.Active = true;
        if (ZUserData.instance is null) return;
        StartRoutine(ReportReading());
        Show();
        // The card is made in Show, so the preview has to follow it.
        preview.Show(card, IsPart);
        frameBtn.AddToolDialogClick(IsPart ? PartFragmentsText : SkillFragmentsText);
        gradeBtn.AddToolDialogClick(IsPart ? PartLevelText : SkillLevelText);
        if (IsPart) costBtn.AddToolDialogClick(CostText);
        else costBtn.Clicked += () => Ui.ToolDialog("能量", "使用这个技能要消耗的能量。", costBtn.Transform.Position);
        pvpBtn.Object.Active = Player.SystemIsUnlock(SystemType.对战);
        likeBtn.Object.Active = commentDailog.Object.Active = skillTypeBtn.Object.Active = !IsPart;
        skinPage.Object.Active = IsPart;
        // The skin comes from the left castle if that is being edited, else from the player's
        // record of the part, with 0 when the record names none.
        if (IsPart) skinPage.Load(id, CastleTables.SkinOf(id, isLeftCastle ? leftCastleSkin : Player.GetCastComInfo(id, canNull: true).GetVal("skin", 0)));
        if (IsPart) return;
        // This must follow Show: the room left for comments depends on the attribute rows that
        // Show creates.
        ShowAllComments(false);
        StartRoutine(_LoadDianZanPingLun());
    }

    /// <summary>Raises the dialog above all others.</summary>
    public void SetCanvasOrderUp()
    {
        var canvas = Object.GetOrAdd<Canvas>();
        canvas.OverrideOrder = true;
        canvas.Order = RaisedOrder;
    }

    /// <summary>Shows a part in one of its skins.</summary>
    public void SetToolIcon(int toolId) => cardFace.icon.Sprite = ZResTool.GetCordIcon(toolId);

    /// <summary>
    /// The name of the column that attribute values are read from: "pve_value" in exploration mode,
    /// "value" in duel mode. The rows and the secondary dialog both use it, so their numbers agree.
    /// </summary>
    public string GetCurrentDateField() => showsPve ? "pve_value" : "value";

    protected override void OnWake()
    {
        base.OnWake();
        ZSoundTool.PlaySound(ZSoundTool.S_Panel_Open);
        // Until exploration opens there are only duels to read numbers for.
        showsPve = Player.SystemIsUnlock(SystemType.关卡);
        lvUpBtn.Clicked += OnClickLvUpBtn;
        maskBtn.Clicked += Close;
        closeBtn.Clicked += Close;
        likeBtn.AddListener(_ClickSkillLikeBut);
        purposeCardBtn.Clicked += () => Ui.SkipWidget(SystemType.万能卡, card.Id.ToString());
        pvpBtn.AddListener(() => _SetDateDisplayMode(pve: false));
        pveBtn.AddListener(() => _SetDateDisplayMode(pve: true));
        qualityBg.Get<Button>()!.AddToolDialogClick(QualityText);
        classText.Object.Parent!.Get<Button>()!.AddToolDialogClick(ClassText);
        typeBg.Get<Button>()!.Clicked += () => skillTypeDialog.LoadInfos(id, typeBg.Transform.Position);
        skillTypeBtn.AddTextPopWindowClick(TypeText);
        commentDailog.moreBtn.Clicked += () => ShowAllComments(true);
        commentDailog.lessBtn.Clicked += () => ShowAllComments(false);
    }

    /// <summary>
    /// Runs as a coroutine: both reports go out after the wait, with the same task type for the
    /// daily and the main tasks.
    /// </summary>
    static IEnumerator ReportReading()
    {
        yield return new WaitSeconds(ReadingTime);
        Player.SendTaskToServer_Daily(ReadingTask);
        Player.SendTaskToServer_Main(ReadingTask);
    }

    /// <summary>Gives the comments the whole page, or only the room below the attributes.</summary>
    void ShowAllComments(bool all)
    {
        numbers.Active = !all;
        // In the short form, five attributes take 62 + 5 * 44 = 282 from the height of the numbers
        // page, and the comments get the rest. In the full form nothing is taken off and writing
        // is allowed.
        commentDailog.Resize(numbers.Rect.Size.Y - (all ? 0 : TabsHeight + attributes.ChildCount * AttributeHeight), mayWrite: all);
    }

    /// <summary>
    /// Rebuilds the card from id and type and redraws what depends on it. The current duel or
    /// exploration mode is kept.
    /// </summary>
    void Show()
    {
        card = IsPart ? CardState.OfPart(id, isLeftCastle ? leftCastleSkin : 0) : CardState.OfSkill(id);
        cardFace.Show(card);
        titleName.Text = card.Name;
        titleLevel.Text = $"Lv.{card.Level}";
        // The quality is used directly as an index into the five inks, so it must lie between 0
        // and 4.
        titleName.Color = titleLevel.Color = inks[card.Quality];
        describe.Text = (IsPart ? GamePara.GetItemConf(id) : card.Row).GetVal("describe", "");
        ShowTags();
        ShowActions();
        _SetDateDisplayMode(showsPve);
    }

    /// <summary>
    /// The class is settled by the first test that holds: a castle part, then a nonzero "type",
    /// then no owning hero (a legendary skill), and last the category, which separates ultimate
    /// from exclusive skills. A "fighttypeicon" without a row in uiinfotype hides the type badge.
    /// </summary>
    void ShowTags()
    {
        qualityText.Text = GamePara.GetToolQualityName(card.Quality);
        qualityBg.Color = GamePara.QualityBgColor(card.Quality);
        rays.Color = qualityBg.Color.WithAlpha(.6f);
        classText.Text = IsPart ? "战塔组件"
            : card.Row.GetVal("type", 0) is not 0 and var school ? GamePara.GetSkillType(school)
            : card.Row.GetVal("roleid", 0) == 0 ? "传说技能"
            : card.Category == CardState.Ultimate ? "必杀技能" : "专属技能";
        var kind = GamePara.uiinfotype.GetValueOrDefault(card.Row.GetVal("fighttypeicon", 0));
        typeBg.Object.Active = kind is not null;
        typeText.Text = kind.GetVal("name", "");
        if (Color.TryParse("#" + kind.GetVal("color", ""), out var color)) typeBg.Color = color;
    }

    /// <summary>
    /// Derives the bar, the tip, the main button and its price from the card and from whose view it
    /// is. It changes nothing on the card.
    /// </summary>
    void ShowActions()
    {
        // A hero's own skills come with his grade, never from fragments.
        var operable = !_isOtherView && (card.Owned || card.Category != CardState.Exclusive && (card.ConditionMet || card.Have > 0));
        // Coins are shown for the level-up of an owned skill that has enough fragments, not for a
        // castle part or a first synthesis.
        var paysCoins = !IsPart && card.Owned && card.Enough;
        fragmentBar.Object.Active = operable;
        fragmentBar.Show(card);
        // Replaces what the line above drew: an owned part gets a full bar with the count of
        // fragments left, not progress towards a need.
        if (IsPart && card.Owned) fragmentBar.Show(1, $"剩余碎片:{card.Have}");
        bottomTip.Text = _isOtherView ? "" : !operable ? card.LockText : card.AtTop ? "已满级" : "";
        lvUpBtn.Object.Active = operable && !card.AtTop;
        // An owned part has one caption whatever its fragments, so the third value is ignored
        // there. For a part not yet owned and short of fragments, holding some or none decides the
        // words.
        lvUpText.Text = (IsPart, card.Owned, card.Enough) switch
        {
            (true, true, _) => "提升战塔等级",
            (true, false, true) => "组件合成",
            (true, false, false) => card.Have > 0 ? "获取组件" : "获取碎片",
            (false, true, true) => "升级",
            (false, true, false) => "获取碎片",
            (false, false, true) => "技能合成",
            (false, false, false) => "获取技能",
        };
        coinPrice.Active = paysCoins;
        coinText.Text = card.Coin.ToString();
        coinText.Color = Player.UserFieldEnough(UserDataFieldType.金币, card.Coin) ? Color.White : Color.Parse("#ff8067");
        purposeCardBtn.Object.Active =
            lvUpBtn.Object.Active && !IsPart && card.Owned && card.Category != CardState.Exclusive && Player.SystemIsUnlock(SystemType.万能卡);
    }

    /// <summary>
    /// Switches the mode and refills the rows. showsPve is set first because GetCurrentDateField
    /// reads it further down.
    /// </summary>
    void _SetDateDisplayMode(bool pve)
    {
        showsPve = pve;
        pvpMark.Active = !pve;
        pveMark.Active = pve;
        var rows = (IsPart ? GamePara.GetNCAttributeDatas(card.Id) : GamePara.GetAttributeDatas(card.Id)).FindAll(AttributeValues.IsListed);
        attributes.ResetChildrenCount(rows.Count, () =>
        {
            // The handler is attached where a row is made, not in the loop that fills rows, so
            // refilling a row does not subscribe it again.
            var made = attributeTemp.Create(attributes);
            made.Get<AttributesTemp>()!.OnClickSecondBtn += _OnCLickSecondBtn;
            return made;
        });
        foreach (var (index, row) in rows.Index())
            attributes.Child(index).Get<AttributesTemp>()!.Load(row, GetCurrentDateField(), card.Level, card.Owned && !card.AtTop && !InTournament);
    }

    void _OnCLickSecondBtn(AttributesTemp attribute) =>
        secondDialog.Load(attribute.attributeId, card.Level, GetCurrentDateField(), attribute.secondDialogBtn.Transform.Position, type);

    /// <summary>
    /// Draws the likes twice: at once with what is known, and again after the reply. If the request
    /// fails, the comments are not opened and _likeData is left as it was.
    /// </summary>
    IEnumerator _LoadDianZanPingLun()
    {
        ShowLikes();
        var summary = Player.GetSkillPingLun(card.Id);
        yield return summary;
        if (summary.code != 0) yield break;
        _likeData = (Hashtable)summary.data!;
        ShowLikes();
        commentDailog.Open(card.Id);
    }

    /// <summary>
    /// Before the data arrives this shows 0 and a grey icon, the defaults for a missing entry.
    /// </summary>
    void ShowLikes()
    {
        likeCount.Text = _likeData.GetVal("dianzan", 0).ToString();
        likeIcon.Material = _likeData.GetVal("is_dianzan", false) ? null : Material.Grey;
    }

    /// <summary>
    /// A click before the data has loaded, or on a card already liked, gives a message and sends
    /// nothing.
    /// </summary>
    void _ClickSkillLikeBut()
    {
        if (_likeData is not { } likes) Ui.ShowMessage("点赞数据尚未加载完成,请稍后再试");
        else if (likes.GetVal("is_dianzan", false)) Ui.ShowMessage(Language.Get(AlreadyLikedText));
        else
        {
            // At once, for a double click.
            likes["is_dianzan"] = true;
            // The mark set above sends a second click to the "already liked" branch while the
            // request runs. A failed reply takes the mark back, so the player can try again. The
            // count rises on success alone, say from 12 to 13, and the icon is left alone if the
            // dialog is gone by then.
            Player.SendSkillLike(card.Id).OnComplate += (code, _) =>
            {
                likes["is_dianzan"] = code == 0;
                if (code != 0) return;
                likes["dianzan"] = likes.GetVal("dianzan", 0) + 1;
                Ui.ShowMessage(Language.Get(LikedText));
                if (!Destroyed) ShowLikes();
            };
        }
    }
}
