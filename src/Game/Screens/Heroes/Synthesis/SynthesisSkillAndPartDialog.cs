/*
 * Runs the forge screen: each slot opens the fragment picker, and confirming there refreshes the
 * result preview. Starting a synthesis runs a coroutine that plays the animation, sends the
 * request, waits for the reloads and then moves the progress bar. Progress lives in a user field
 * of the player, while shownProgress is what the bar displays and may trail behind it. _LoadBox
 * brings the two together again.
 */
using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The forge: two fragments of a quality become a random one, and each synthesis fills a box.</summary>
public sealed class SynthesisSkillAndPartDialog : Component
{
    const int DescribeText = 991, BoxNotFullText = 992, OverflowText = 993, FillFirstText = 994, HelpText = 1355, UnequalText = 1368, RecordTitle = 1380;
    const float ShowSeconds = 3, Tilt = 8;
    const UserDataFieldType Progress = UserDataFieldType.合成宝箱累计进度;

    public SynthesisItem leftSlot = null!, rightSlot = null!;
    public AwardTemp synthesisGetItem = null!;
    public Label describeText = null!, boxProgressText = null!, countUnequalHintText = null!;
    public Image boxProgressSlider = null!;
    public Button boxBut = null!, synthesisBut = null!, synthesisFxMaskBut = null!, closeBut = null!, hintBut = null!, synthesisRecordBut = null!;

    /// <summary>Shown during a synthesis, and while a box can be taken.</summary>
    public SceneObject synthesisFxParent = null!, boxReady = null!;

    /// <summary>Flies from the anvil to the box.</summary>
    public UiRect trail = null!;
    public UiRect bellows = null!;

    /// <summary>
    /// The first keeps a second synthesis from starting while one runs; the second is set by a
    /// click on the mask and ends the animation early.
    /// </summary>
    bool _isSynthesising, skipped;
    float shownProgress;

    /// <summary>
    /// The smaller stack limits the synthesis: 3 and 5 give 3. An empty slot gives 0, so a Count
    /// above 0 proves that both slots hold data.
    /// </summary>
    int Count => Math.Min(leftSlot.synthesisData?.Count ?? 0, rightSlot.synthesisData?.Count ?? 0);

    protected override void OnStart()
    {
        Ui.InitBoxShakeAnim(nameof(SynthesisSkillAndPartDialog), boxBut.Object.Rect);
        ZResTool.ShowEffect("UI_zjm_boxTrail2", trail.Object);
        describeText.Text = Language.Get(DescribeText);
        countUnequalHintText.Text = Language.Get(UnequalText);
        boxBut.AddListener(_ClickBox);
        synthesisBut.Clicked += _ClickSynthesis;
        synthesisFxMaskBut.Clicked += () => skipped = true;
        closeBut.Clicked += Object.Destroy;
        hintBut.AddTextPopWindowClick(HelpText);
        synthesisRecordBut.AddListener(static () => SystemRecordDialog.OpenSystemRecordDialog(RecordTitle, Player.synthesisRecordStrs));
        leftSlot.addItemBut.AddListener(() => SynthesisSelectDialog.OpenSynthesisSelectDialog(leftSlot, rightSlot, _CheckCurrentSynthesisType));
        rightSlot.addItemBut.AddListener(() => SynthesisSelectDialog.OpenSynthesisSelectDialog(rightSlot, leftSlot, _CheckCurrentSynthesisType));
        _LoadBox();
        _CheckCurrentSynthesisType();
    }

    protected override void OnDestroy() => ZUITool.instance?.RemoveBoxShareAnim(nameof(SynthesisSkillAndPartDialog));

    void _LoadBox()
    {
        if (Destroyed) return;
        // Comes first, because it sets shownProgress, from which the box's readiness is read
        // below.
        _SetBoxProgress(Player.GetUserField(Progress));
        trail.Object.Active = false;
        boxReady.Active = shownProgress >= GamePara.synthesisCountGetBox;
        Ui.StopBoxShareAnimByName(nameof(SynthesisSkillAndPartDialog));
        if (boxReady.Active) Ui.PlayBoxShakeAnimByName(nameof(SynthesisSkillAndPartDialog), 1.3f, 10, 10);
    }

    void _SetBoxProgress(float progress)
    {
        // The closing tween calls this with fractions, which the text rounds. Progress may exceed
        // what a box needs: 13 of 10 reads "13/10" with a full bar.
        if (Destroyed) return;
        shownProgress = progress;
        boxProgressText.Text = $"{progress:0}/{GamePara.synthesisCountGetBox}";
        boxProgressSlider.FillAmount = Math.Min(1, progress / GamePara.synthesisCountGetBox);
    }

    void _CheckCurrentSynthesisType()
    {
        synthesisGetItem.Object.Active = Count > 0;
        countUnequalHintText.Object.Active = Count > 0 && leftSlot.synthesisData!.Count != rightSlot.synthesisData!.Count;
        if (Count > 0) synthesisGetItem.Load(new Prize(leftSlot.synthesisData!.ResultItem, Count), showCount: true);
    }

    void _ClickSynthesis()
    {
        // Progress may reach the maximum exactly without a question. With a maximum of 100 and a
        // progress of 95, a Count of 5 starts at once, but 6 asks first.
        if (Count == 0) Ui.ShowMessage(Language.Get(FillFirstText));
        else if (Player.GetUserField(Progress) + Count > GamePara.synthesisBoxMaxAccumulate) Ui.OpenZGameDialog(_StartSynthesis, OverflowText);
        else _StartSynthesis();
    }

    void _StartSynthesis()
    {
        // Fragments and count are read here and passed on, so the request and the later
        // subtraction use the same count.
        if (!_isSynthesising) StartRoutine(Synthesise(leftSlot.synthesisData!, rightSlot.synthesisData!, Count));
    }

    IEnumerator Synthesise(Fragments one, Fragments other, int count)
    {
        _isSynthesising = true;
        skipped = false;
        synthesisFxParent.Active = true;
        // All three last ShowSeconds: the slots make 2 swings of 1.5 seconds, the bellows 6
        // strokes of 0.5. The even repeats bring each back to where it began.
        var pouring = Tween.Together(
            leftSlot.Transform.Tween(Prop.Angle, -Tilt, ShowSeconds / 2).Repeat(2, LoopKind.Yoyo),
            rightSlot.Transform.Tween(Prop.Angle, Tilt, ShowSeconds / 2).Repeat(2, LoopKind.Yoyo),
            bellows.Tween(Prop.ScaleY, .7f, ShowSeconds / 6).Repeat(6, LoopKind.Yoyo));
        var nextStroke = Time.Now;
        while (pouring.Active && !skipped)
        {
            if (Time.Now >= nextStroke)
            {
                ZSoundTool.PlaySound("Effect_Box_Dong");
                // Adding to the planned time, not to the current one, keeps late frames from
                // shifting the one-second rhythm.
                nextStroke += ShowSeconds / 3;
            }
            yield return null;
        }
        pouring.Stop(complete: true);

        // The cards and the progress are reloaded even if the dialog is closed meanwhile.
        var reloads = new List<QelRequest>();
        // The callback fills reloads, so the list is read only after the request and one more
        // frame. Skills and parts have different lists to refresh.
        var request = Player.SynthesisSkillOrPart(one.Type, one.Id, other.Id, count, () =>
        {
            reloads.Add(one.Type == SynthesisItem.SynthesisType.技能 ? Player.FlushMargeInfos() : Player.FlushCastleComs());
            reloads.Add(Player.FlushUserInfo());
        });
        yield return request;
        yield return null;
        foreach (var reload in reloads) yield return reload;
        synthesisFxParent.Active = false;
        // After a failed request the slots keep their counts, and control goes straight to
        // releasing the guard and redrawing the box.
        if (request.code == 0)
        {
            ZSoundTool.PlayUISound(UISoundType.数字展示);
            leftSlot.SubCount(count);
            rightSlot.SubCount(count);
            _CheckCurrentSynthesisType();
            trail.AnchoredPosition = synthesisGetItem.Object.Rect.AnchoredPosition;
            trail.Object.Active = true;
            yield return trail.Tween(Prop.Anchored, boxReady.Rect.AnchoredPosition, 1);
            // Runs from the old displayed value to the player's field, which is read only now that
            // the reloads are done.
            yield return Tween.Value(() => shownProgress, _SetBoxProgress, Player.GetUserField(Progress), 1);
        }
        _isSynthesising = false;
        _LoadBox();
    }

    void _ClickBox()
    {
        // Uses the player's field, not shownProgress, so a bar still in motion doesn't affect the
        // answer.
        var missing = GamePara.synthesisCountGetBox - Player.GetUserField(Progress);
        if (missing > 0) Ui.ShowMessage(Language.Get(BoxNotFullText, missing));
        else Player.GetSynthesisBox(() =>
        {
            // Progress beyond a full box is kept: with 10 needed, 23 leaves 3.
            Player.SetUserField(Progress, Player.GetUserField(Progress) % GamePara.synthesisCountGetBox);
            _LoadBox();
        });
    }
}
