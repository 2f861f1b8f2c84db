/*
 * Plays one chain of tweens for a card that has just been levelled up or unlocked. Open receives
 * the state from before the change, which is why the new level is written as Level + 1. The icon
 * grows while the fragment bar drains, then Burst either marks the new level or, for a card that
 * was not owned, replaces this panel with the one for a gained skill. For an owned card the chain
 * goes on to the results, with a row for each changed attribute.
 */
using System.Numerics;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The show after a card's level-up or unlock. The first click skips to its end, the next closes it.</summary>
public sealed class SkillLvUpPanel : QelSingleton<SkillLvUpPanel>
{
    const float DrainSeconds = 1.6f;

    public MargeSkillMainUiShow cardFace = null!;
    public FragmentBar fragmentBar = null!;
    public UiRect skillUI = null!;
    public CanvasGroup results = null!;
    public Template attributeTemp = null!;
    public SceneObject attrs = null!;
    public Label levelText = null!, nameText = null!;
    public Button maskBtn = null!;

    CardState card = null!;
    Tween show;
    bool closing;

    /// <param name="before">The card as it was before.</param>
    public void Open(CardState before)
    {
        card = before;
        cardFace.Show(card);
        nameText.Text = card.Name;
        levelText.Text = $"Lv.{card.Level + 1}";
        results.Alpha = 0;
        maskBtn.Clicked += Close;

        // The resting place is saved before the icon is moved to the centre, since a later step
        // flies back to it.
        var place = skillUI.AnchoredPosition;
        skillUI.AnchoredPosition = default;
        skillUI.LocalScale = Vector3.Zero;
        var grow = skillUI.Tween(Prop.Zoom, 1.5f, .3f).With(Ease.CircOut);
        List<Tween> steps = [Tween.Together(grow, Tween.Value(() => 1f, Drain, 0, DrainSeconds)), Tween.Call(Burst)];
        if (card.Owned)
        {
            steps.Add(Tween.Wait(.5f));
            steps.Add(Tween.Together(skillUI.Tween(Prop.Anchored, place, .5f), skillUI.Tween(Prop.Zoom, 1, .5f), results.Tween(Prop.GroupAlpha, 1, .5f)));
            // AddRange runs the iterator to its end here, so the rows are all made before the
            // chain starts playing.
            steps.AddRange(CreateValueItem());
        }
        show = Tween.InOrder([.. steps]);
    }

    /// <summary>
    /// While the chain runs, a click completes it and leaves closing false, so the next click can
    /// fade the panel out. Once closing is set, further clicks do nothing.
    /// </summary>
    public void Close()
    {
        if (closing) return;
        if (show.Active)
        {
            show.Stop(complete: true);
            return;
        }
        closing = true;
        ZSoundTool.PlaySound(ZSoundTool.S_Form_Close);
        Get<CanvasGroup>()!.FadeOut().WhenDone(Object.Destroy);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Stops the chain, whose steps would otherwise go on using this panel's objects.
        show.Stop();
    }

    /// <summary>
    /// The share runs from 1 down to 0. With a need of 20, a share of .5 shows "10/20".
    /// </summary>
    void Drain(float left) => fragmentBar.Show(left, $"{MathF.Round(card.Need * left)}/{card.Need}");

    void Burst()
    {
        ZSoundTool.PlaySound(ZSoundTool.S_skill_unlock);
        fragmentBar.Object.Active = false;
        if (card.Owned)
        {
            cardFace.skillLevel.Text = $"{card.Level + 1}级";
            ZResTool.ShowEffect("HDJN_fx01A", skillUI.Object);
            return;
        }
        Object.Destroy();
        Ui.OpenGetLegendSkillPanel(new(card.Id, 1), isShowProgress: false, isWhole: true);
    }

    /// <summary>Makes a row for each attribute that the level changes.</summary>
    IEnumerable<Tween> CreateValueItem()
    {
        foreach (var row in GamePara.GetAttributeDatas(card.Id).Where(static row => row.GetVal("valuetype", 0) != AttributeValues.Hidden))
        {
            var values = new AttributeValues(row, "value");
            // An empty gain means that the level leaves this attribute as it is, so it gets no
            // row.
            if (values.Gain(card.Level) == "") continue;
            var shown = attributeTemp.Create(attrs).Get<AttributesTemp>()!;
            shown.Load(row, "value", card.Level, showGain: true);
            shown.secondDialogBtn.Object.Active = false;
            yield return shown.PlayAnim(values, card.Level);
        }
    }
}
