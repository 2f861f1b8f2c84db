namespace Keepfall.Game;

/// <summary>Presents a skill or a castle part that the player has just received.</summary>
public sealed class GetLegendSkillPanel : AwardPanel
{
    const int SpinningQuality = 3, LegendQuality = 4, Unlocked = 2;

    public Label tx_TopTip = null!, tx_skillName = null!, tx_skillInfo = null!, tx_count = null!, ProgressText = null!;
    public AwardIcon awardIcon = null!;
    public UiRect skillIcon = null!, btn_close = null!;
    public CanvasGroup tiaoBg = null!;
    public Slider ProgressLine = null!;

    /// <summary>Says beside the count that these are fragments of the card.</summary>
    public SceneObject fragments = null!;

    /// <summary>Covers the panel during the show; a click on it finishes the show.</summary>
    public SceneObject mask = null!;

    readonly List<Tween> show = [];

    public Prize? prize { get; private set; }

    /// <param name="isShowProgress">Shows the fragments that the player has, out of those that unlock it.</param>
    /// <param name="isWhole">The player has the card itself now; all other prizes are fragments.</param>
    public void Open(Prize got, bool isShowProgress, bool isWhole)
    {
        prize = got.type == PrizeType.skill ? new(got.itemId % Prize.SkillCards, got.count) : got;
        if (prize.type is not (PrizeType.skill or PrizeType.plugin)) return;
        var (id, isSkill) = (prize.itemId, prize.type == PrizeType.skill);
        var card = isSkill ? GamePara.GetSkillConfig(id) : GamePara.GetCastleParts(id);
        if ((isSkill ? card : GamePara.toolConfig.GetValueOrDefault(id)) is not { } texts)
        {
            Log.Error("技能配置表数据为空" + id);
            return;
        }

        var player = ZUserData.instance;
        if (isSkill) player?.showedSkills.Add(id);
        var quality = card.GetVal("quality", 0);
        tx_TopTip.Text = $"恭喜获得{GamePara.GetToolQualityName(quality)}{(isSkill ? "技能" : "组件")}";
        tx_skillName.Text = card.GetVal("name", "");
        tx_skillInfo.Text = texts.GetVal("describe", "");
        tx_count.Text = "x" + prize.count;
        fragments.Active = !isWhole;
        awardIcon.Load(isSkill ? Prize.SkillCards + id : id, 1);

        var record = !isShowProgress ? null : isSkill ? player?.GetUserMargeInfo(id) : player?.GetCastComInfo(id, canNull: true);
        var (owned, needed) = (record.GetVal("fragments", 0), card.GetVal("unlock_num", 0));
        ProgressLine.Object.Active = isShowProgress && needed > 0 && record.GetVal("status", 0) != Unlocked;
        ProgressLine.Part = Math.Min(1, (float)owned / Math.Max(1, needed));
        ProgressText.Text = "{0}/{1}".QelFormat(owned, needed);
        Anima(quality);
    }

    public void AnimaEnd() => show.ForEach(static tween => tween.Stop(complete: true));

    /// <summary>The card appears large in the middle, spinning if it is rare, and then makes room for its texts.</summary>
    void Anima(int quality)
    {
        var spin = quality >= SpinningQuality ? 1.5f : 0;
        ZSoundTool.PlaySound(spin > 0 ? ZSoundTool.S_Legend_show : ZSoundTool.S_skill_unlock);
        ZResTool.ShowEffect(spin > 0 ? "HDJN_fx01B" : "HDJN_fx01C", skillIcon.Object);
        mask.Active = true;
        var card = awardIcon.Transform;
        if (spin > 0) show.Add(Tween.Value(static () => 0f, turns => card.LocalScale = new(MathF.Cos(turns * MathF.Tau), 1, 1), 5f, spin).With(Ease.QuadIn));
        else show.Add(card.PopIn(.3f));
        show.Add(skillIcon.SlideFrom(-skillIcon.AnchoredPosition, .5f).After(spin + 1));
        show.Add(tiaoBg.FadeIn(.5f).After(spin + 1.2f));
        show.Add(btn_close.SlideFrom(new(0, -200), .3f).With(Ease.CircOut).After(spin + 1.7f).WhenDone(EndShow));
    }

    void EndShow()
    {
        mask.Active = false;
        var legends = ZUserData.instance?.hasSkills.Count(static id => GamePara.GetSkillConfig(id).GetVal("quality", 0) == LegendQuality);
        if (legends == 2) RatingRequest.AskOnce();
    }
}
