using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The forge: two fragments of a quality become a random one, and each synthesis fills a box.</summary>
public sealed class SynthesisSkillAndPartDialog : Component
{
    const int DescribeText = 991, BoxNotFullText = 992, OverflowText = 993, FillFirstText = 994, HelpText = 1355, UnequalText = 1368, RecordTitle = 1380;
    const float ShowSeconds = 3;
    const UserDataFieldType Progress = UserDataFieldType.合成宝箱累计进度;

    public SynthesisItem leftSlot = null!, rightSlot = null!;
    public AwardTemp synthesisGetItem = null!;
    public Label describeText = null!, boxProgressText = null!, countUnequalHintText = null!;
    public Image boxProgressSlider = null!;
    public Button boxBut = null!, synthesisBut = null!, synthesisFxMaskBut = null!, closeBut = null!, hintBut = null!, synthesisRecordBut = null!;

    /// <summary>Shown during a synthesis, and while a box can be taken.</summary>
    public SceneObject synthesisFxParent = null!, boxReady = null!;

    bool _isSynthesising, skipped;

    int Count => Math.Min(leftSlot.synthesisData?.Count ?? 0, rightSlot.synthesisData?.Count ?? 0);

    protected override void OnStart()
    {
        describeText.Text = Language.Get(DescribeText);
        countUnequalHintText.Text = Language.Get(UnequalText);
        boxBut.AddListener(_ClickBox);
        synthesisBut.Clicked += _ClickSynthesis;
        synthesisFxMaskBut.Clicked += () => skipped = true;
        closeBut.Clicked += Object.Destroy;
        hintBut.AddTextPopWindowClick(HelpText);
        synthesisRecordBut.AddListener(ShowRecords);
        leftSlot.addItemBut.AddListener(() => SynthesisSelectDialog.OpenSynthesisSelectDialog(leftSlot, rightSlot, _CheckCurrentSynthesisType));
        rightSlot.addItemBut.AddListener(() => SynthesisSelectDialog.OpenSynthesisSelectDialog(rightSlot, leftSlot, _CheckCurrentSynthesisType));
        _LoadBox();
        _CheckCurrentSynthesisType();
    }

    static void ShowRecords() =>
        Ui.OpenTextPopWindow(Language.Get(RecordTitle), Player.synthesisRecordStrs.AsEnumerable().Reverse().DefaultIfEmpty("还没有合成记录").ToArray());

    void _LoadBox()
    {
        if (Destroyed) return;
        var (progress, full) = (Player.GetUserField(Progress), GamePara.synthesisCountGetBox);
        boxProgressText.Text = $"{progress}/{full}";
        boxProgressSlider.StopTweens();
        boxProgressSlider.Tween(Prop.Fill, Math.Min(1, progress / (float)full), 1);
        boxReady.Active = progress >= full;
    }

    void _CheckCurrentSynthesisType()
    {
        synthesisGetItem.Object.Active = Count > 0;
        countUnequalHintText.Object.Active = Count > 0 && leftSlot.synthesisData!.Count != rightSlot.synthesisData!.Count;
        if (Count > 0) synthesisGetItem.Load(new Prize(leftSlot.synthesisData!.ResultItem, Count), showCount: true);
    }

    void _ClickSynthesis()
    {
        if (Count == 0) Ui.ShowMessage(FillFirstText);
        else if (Player.GetUserField(Progress) + Count > GamePara.synthesisBoxMaxAccumulate) Ui.OpenZGameDialog(_StartSynthesis, OverflowText);
        else _StartSynthesis();
    }

    void _StartSynthesis()
    {
        if (!_isSynthesising) StartRoutine(Synthesise(leftSlot.synthesisData!, rightSlot.synthesisData!, Count));
    }

    IEnumerator Synthesise(Fragments one, Fragments other, int count)
    {
        _isSynthesising = synthesisFxParent.Active = true;
        skipped = false;
        for (var waited = 0f; waited < ShowSeconds && !skipped; waited += Time.Delta) yield return null;

        var request = Player.SynthesisSkillOrPart(one.Type, one.Id, other.Id, count);
        yield return request;
        if (request.code == 0)
        {
            leftSlot.SubCount(count);
            rightSlot.SubCount(count);
            yield return one.Type == SynthesisItem.SynthesisType.技能 ? Player.FlushMargeInfos() : Player.FlushCastleComs();
            yield return Player.FlushUserInfo();
        }
        _isSynthesising = synthesisFxParent.Active = false;
        _CheckCurrentSynthesisType();
        _LoadBox();
    }

    void _ClickBox()
    {
        var missing = GamePara.synthesisCountGetBox - Player.GetUserField(Progress);
        if (missing > 0) Ui.ShowMessage(BoxNotFullText, missing);
        else Player.GetSynthesisBox(() =>
        {
            Player.SetUserField(Progress, Player.GetUserField(Progress) % GamePara.synthesisCountGetBox);
            _LoadBox();
        });
    }
}
