/*
 * Exchanges universal cards for fragments of one chosen card. Open, called directly or through a
 * jump by Arrive, works out the card's progress and the universal card that fits its quality, then
 * fills the view. FillUp proposes a count, Convert asks and sends it, and Converted books the
 * cards off and shows the result.
 */
using static Keepfall.Game.ScreenServices;
using static Keepfall.Game.Shopping;

namespace Keepfall.Game;

/// <summary>Turns universal cards one for one into fragments of a skill or part of their quality.</summary>
public sealed class PurposeCarDialog : OnceDialog, IJumpTarget
{
    const int QuestionText = 602, ChooseFirstText = 603, MissingText = 604;

    public Slider UpGradeProgressLine = null!;
    public Label UpGradeProgressText = null!, HintText = null!, PurposeCardNameText = null!, ConversionNameText = null!;
    public AwardTemp PurposeCardAwardTemp = null!, ConversionCardAwardTemp = null!;
    public ChangeNumPanel changeNumPanel = null!;

    CardProgress progress;
    int currentPurposeId;

    public int cardId { get; private set; }

    /// <summary>
    /// Read anew from Player at each use, so currentPurposeId must be set first.
    /// </summary>
    int currentPurposeCount => Player.GetPurposeCardCount(currentPurposeId);

    public void Open(int id)
    {
        var card = new Prize(id, 1);
        // Accepts a skill's own id or its card's item id: 10001 and 2010001 both become 2010001.
        // Parts keep their id.
        cardId = card.type == PrizeType.skill ? id % Prize.SkillCards + Prize.SkillCards : id;
        progress = CardProgress.Of(card);
        // A quality below 1 is looked up as 1.
        currentPurposeId = GamePara.GetPurposecarId(Math.Max(1, progress.Quality));
        // The fragments' tile has the frame of the card's quality.
        ConversionCardAwardTemp.Load(new Prize(cardId, 1));
        ConversionNameText.Text = GamePara.GetToolName(id);
        UpGradeProgressLine.Value = progress.Share(progress.Fragments);
        UpGradeProgressText.Text = progress.Text(progress.Fragments);
        HintText.Text = progress.Missing > 0 ? Language.Get(MissingText, progress.Missing, progress.Level + 1) : $"碎片已经够升到{progress.Level + 1}级了";
        PurposeCardAwardTemp.Load(new Prize(currentPurposeId, currentPurposeCount), showCount: true);
        PurposeCardNameText.Text = GamePara.GetToolName(currentPurposeId) + "<color=#B06868><size=16>(已有)</size></color>";
        changeNumPanel.Load(currentPurposeCount, 0, setCurrent: true);
        FadeIn();
    }

    public void Arrive(SystemType system, string[] parameters)
    {
        // Without a card number there is nothing to show, so the dialog destroys itself; the red
        // point is cleared either way.
        if (parameters.Number() is { } card) Open(card);
        else Object.Destroy();
        JRedPointTools.SetRedPointModule(RedPointModuleType.万能卡红点, false);
    }

    /// <summary>
    /// Limited by need and by stock: with 30 fragments missing and 12 cards owned it gives 12.
    /// </summary>
    public int GetMinConversionCount() => Math.Min(progress.Missing, currentPurposeCount);

    public void FillUp() => changeNumPanel.Set(GetMinConversionCount());

    public void Convert()
    {
        var count = changeNumPanel.currentNum;
        if (count < 1) Ui.ShowMessage(Language.Get(ChooseFirstText));
        else Confirm(Language.Get(QuestionText), () => Player.PurposeCardConversion(cardId, count, () => Converted(count)));
    }

    void Converted(int count)
    {
        // Lowers the local count by what was converted, using the count captured when Convert was
        // pressed and not the panel's present number.
        Player.SetPurposeCardCount(currentPurposeId, currentPurposeCount - count);
        Close();
        Ui.ShowPrizeTip([new(cardId, count)], new(currentPurposeId, count), flushOverAction: static () => SkillInfoDialog.current?.FlushSkillCardData());
    }
}
