/*
 * Offers heroes or skins as a prize and sends the choice to be claimed. Open stores the terms,
 * makes one button per candidate and picks the first; OnClickBtn then moves the pick and swaps the
 * two portraits. The picked button's Affirm event leads to Affirm, which asks for confirmation,
 * and from there to Affirm2, which decides who claims the prize. Claim calls the server and closes
 * the dialog according to the reply. A null current means that there was nothing to choose from,
 * and the later steps rely on that.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>Lets the player pick a hero or a skin as a prize, and claims it.</summary>
public sealed class OptionalDialog : OnceDialog
{
    /// <summary>
    /// The first two are values of the tip argument; NoLevel is one of the level argument, and
    /// works because real levels are tested as 0 or more.
    /// </summary>
    public const int HeroChoice = 0, SkinChoice = 1, NoLevel = -1;

    /// <summary>
    /// HeroWhenAllOwned is the id sent as the choice when there was no candidate to pick.
    /// </summary>
    const int AllOwnedText = 60, HeroWhenAllOwned = 100005, FewChoices = 4;
    const float PickLock = .3f, SlideBy = 500;

    static readonly int[] skinsOnOffer = [110014, 110002, 110012, 110016, 110011];

    public Template selectUnLockheroBtn = null!, heroTagTip = null!;
    public SceneObject uiparent = null!, content = null!, tagContent = null!;
    /// <summary>
    /// The two portraits swap roles at each pick: paint is the one coming in, leavingPaint the one
    /// going out.
    /// </summary>
    public HeroDisplayItem paint = null!, leavingPaint = null!;
    public Label heroName = null!, tipName = null!;

    int index, tip;
    bool isFirst, isMail;
    float lockedUntil;
    SelectUnLockheroBtn? current;

    /// <summary>The prize is for a first top-up that is still to come: he only looks.</summary>
    bool MustTopUp => isFirst && Player.FirstPay().ElementAtOrDefault(0) == 0;

    /// <summary>Raised with the chosen hero when the prize is in a mail, which claims it itself.</summary>
    public event QelEvent<int>? OnSelect;

    /// <summary>Raised with the prizes that the server has granted.</summary>
    public event QelEvent<Hashtable>? Flush;

    /// <param name="level">The cup road's level whose prize this is. With <see cref="NoLevel"/> and neither flag the dialog is only a preview.</param>
    public void Open(int level, int tip, bool isFirst, bool isMail)
    {
        index = level;
        this.tip = tip;
        this.isFirst = isFirst;
        this.isMail = isMail;
        tipName.Text = tip == SkinChoice ? "选择你的皮肤" : "选择你的英雄";
        var owned = Player.GetHaveHeroIds();
        // Owned heroes are left out, but owned skins stay on offer, since Affirm can announce
        // their conversion into items.
        var candidates = tip == SkinChoice
            ? GamePara.roleSkins.Values.Where(static skin => skinsOnOffer.Contains(skin.GetVal("id", 0))).ToList()
            : GamePara.GetHeroIdAll().Except(owned).Select(static id => GamePara.GetHeroConfig(id)!).ToList();
        uiparent.Active = maskBut.Object.Active = candidates.Count > 0;
        if (candidates.Count == 0)
        {
            // With no candidates just a message is shown, and both of its actions do the same:
            // close if the top-up is still to come, otherwise go on to Affirm2 without a choice.
            Action then = MustTopUp ? Object.Destroy : Affirm2;
            Ui.DialogOpen(Language.Get(AllOwnedText), then, then);
            return;
        }
        // Up to four candidates get two columns at 1.4 times the size.
        if (candidates.Count <= FewChoices)
        {
            content.Get<GridLayout>()!.Columns = 2;
            content.Transform.LocalScale = new(1.4f);
        }
        foreach (var candidate in candidates)
        {
            var choice = selectUnLockheroBtn.Create(content).Get<SelectUnLockheroBtn>()!;
            choice.Load(candidate, tip);
            choice.Selected += OnClickBtn;
            choice.Affirm += Affirm;
            // Picking the first at once means that current is set before any button can raise
            // Affirm, which reads it without a null check.
            if (current is null) OnClickBtn(choice);
        }
        FadeIn();
    }

    void OnClickBtn(SelectUnLockheroBtn choice)
    {
        // A new pick within 0.3 seconds of the last is dropped, so the two portraits are not
        // swapped again in quick succession.
        if (choice == current || Time.Now < lockedUntil) return;
        lockedUntil = Time.Now + PickLock;
        current?.UnSelect();
        current = choice;
        choice.Select();
        heroName.Text = choice.data.GetVal("name", "");
        var tags = choice.data.GetVal("location", "").Split('|', StringSplitOptions.RemoveEmptyEntries);
        // The children are brought to the number of tags first, because the loop below addresses
        // them by index. "a|b" gives two tags, an empty location none.
        tagContent.ResetChildrenCount(tags.Length, () => heroTagTip.Create(tagContent));
        foreach (var (i, tag) in tags.Index()) tagContent.Child(i).FindBelow<Label>()!.Text = tag;

        (paint, leavingPaint) = (leavingPaint, paint);
        // The fields have just been swapped, so leavingPaint is the portrait shown until now. The
        // new one comes from 500 and the old one leaves to -500.
        paint.SlideIn(choice.skinId, SlideBy, replacing: leavingPaint, leaveTo: -SlideBy);
        paint.PlayOnce("show");
    }

    void Affirm()
    {
        if (MustTopUp)
        {
            Ui.ShowMessage("首次充值后就能领取");
            Ui.SkipWidget(SystemType.购买资源, ResourceType.Coupon.GetEnumToIndexStr());
            Close();
            return;
        }
        var question = $"确认选择 {current!.data.GetVal("name", "")} 么?";
        // For a skin already owned, the question names what it turns into. The setting must split
        // into exactly two numbers, item and count: "7,50" means 50 of item 7. Otherwise the plain
        // question stays.
        if (tip == SkinChoice && Player.GetSkinData(current.skinId).GetVal("is_unlock", false)
            && ZMethodTool.Split(GamePara.gameConfig.GetVal("firstpay_skincoin", ""), ',', 0) is [var item, var count])
            question = $"已经拥有该皮肤,重复选择将转换为{count}{GamePara.GetToolName(item)}\n确认选择么?";
        Ui.DialogOpen(question, Affirm2);
    }

    void Affirm2()
    {
        var target = current?.data.GetVal("id", 0) ?? HeroWhenAllOwned;
        // The order of the cases matters. A hero from a mail goes to the listener without a server
        // call, a hero with a level of 0 or more is claimed as that level's award, and a skin or
        // first top-up prize comes from the gift box. What remains is a hero preview: level -1
        // with no flags shows the message, or closes if there was no choice.
        if (tip == HeroChoice && isMail)
        {
            OnSelect?.Invoke(target);
            Object.Destroy();
        }
        else if (tip == HeroChoice && index >= 0) Claim("GetAward", index, target);
        else if (tip == SkinChoice || isFirst) Claim("GetPayBoxPrize", MWFirstPanel.Gift, target, static () => Player.FlushDiscountGiftBagDatas());
        else if (current is null) Object.Destroy();
        else Ui.ShowMessage("未到达该段位");
    }

    /// <summary>After a refusal the player can choose again, if there was a choice.</summary>
    void Claim(string call, int source, int target, Action? then = null) => ZServer.instance?.Call(call, (code, data) =>
    {
        // A code of 0 is success. The follow-up runs before Flush is raised, and both happen even
        // if the dialog has gone in the meantime.
        if (code == 0 && data is Hashtable prizes)
        {
            then?.Invoke();
            Flush?.Invoke(prizes);
        }
        // The reply can arrive after the dialog was destroyed, hence the first test. With no
        // choice to repeat, a refusal closes it as well.
        if (!Destroyed && (code == 0 || current is null)) Object.Destroy();
    }, source, target);
}
