/*
 * Shows one prize either as an amount or as a card with a fragment bar. Load must come first: it
 * picks the layout, reads the card's progress and shows the final numbers. PlayAnima then restarts
 * the display from 0 and counts up to the same numbers. Both go through ShowGain, which updates
 * the icon, amount, bar and level-up mark together, so a stopped count can be completed by loading
 * again.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>One revealed prize of a chest. An amount counts up; a card fills its bar towards the next level.</summary>
public sealed class ShowAwardTemp : Component
{
    const float Pause = .2f;
    const int WingsFrom = 3, MostShakes = 10;

    static readonly Color COLOR_DEFAULT = ZMethodTool.RGBToColor(6, 234, 188), COLOR_UP = ZMethodTool.RGBToColor(241, 233, 13);

    public AwardIcon awardIcon = null!;
    public Label awardName = null!, cardKind = null!, userCoin = null!, chipsNum = null!, lv = null!;
    public SceneObject coin = null!, skill = null!, wings = null!, img_upArrow = null!;
    public Slider skillChips = null!;
    public Visual rays = null!;

    /// <summary>Ray colours, by quality.</summary>
    public Color[] colors = [];

    Prize data = null!;
    CardProgress progress;
    Routine? counting;

    /// <summary>Seconds in which an amount counts up.</summary>
    public static float GetTime(int count) => Math.Min(2, count / 10f);

    /// <summary>Shows the prize with its final numbers.</summary>
    public void Load(Prize data, bool showEffect)
    {
        this.data = data;
        // A count cut short can leave the coin partly shrunk, so routine and tweens are stopped
        // before the zoom is reset.
        StopRoutine(counting);
        coin.Transform.StopTweens();
        Prop.Zoom.Set(coin.Transform, 1);
        Object.Active = true;
        var isCard = CardProgress.IsCard(data);
        // Qualities above the last ray colour use that last one; colors needs at least one entry.
        var quality = Math.Min(GamePara.GetToolQuality(data.itemId), colors.Length - 1);
        awardIcon.Load(data.itemId, data.count, showCount: true);
        awardName.Text = data.Name;
        rays.Color = colors[quality];
        wings.Active = quality >= WingsFrom;
        coin.Active = !isCard;
        skill.Active = isCard;
        if (isCard)
        {
            progress = CardProgress.Of(data);
            cardKind.ShowCardKind(data.type, progress.Quality);
            lv.Text = progress.Level == 0 ? "未解锁" : "Lv." + progress.Level;
        }
        // Comes after the layout and progress are set, because ShowGain reads both.
        ShowGain(data.count);
        if (showEffect) this.FlipIn(.15f);
    }

    public Routine PlayAnima()
    {
        StopRoutine(counting);
        return counting = StartRoutine(CountUp());
    }

    public void SetUpStatus(bool isUp)
    {
        lv.Color = isUp ? COLOR_UP : COLOR_DEFAULT;
        // This runs at every counting step, so the punch plays only when the arrow was hidden
        // before.
        if (isUp && !img_upArrow.Active) skillChips.Transform.Punch(Prop.Zoom, .15f, .2f, count: 1);
        img_upArrow.Active = isUp;
    }

    IEnumerator CountUp()
    {
        ShowGain(0);
        yield return new WaitSeconds(Pause);
        var seconds = GetTime(data.count);
        // The shakes share the counting time: 5 items give 5 shakes of .1 seconds, 40 items give
        // 10 of .2. A count of 0 has no time and skips the tween.
        var shakes = Math.Clamp(data.count, 1, MostShakes);
        var box = coin.Transform;
        if (coin.Active && seconds > 0) box.Tween(Prop.Zoom, .8f, seconds / shakes).Repeat(shakes).WhenDone(() => Prop.Zoom.Set(box, 1));
        var shown = 0;
        for (var elapsed = 0f; shown < data.count; elapsed += Time.Delta)
        {
            // With 15 items, counted in 1.5 seconds, .5 seconds show 5. Once the time is up the
            // exact count is taken, so the loop ends on it whatever the frame rate.
            var gain = elapsed >= seconds ? data.count : (int)(data.count * elapsed / seconds);
            if (gain != shown)
            {
                ZSoundTool.PlaySound("Coin_Up");
                shown = gain;
                ShowGain(gain);
            }
            yield return null;
        }
    }

    void ShowGain(int gain)
    {
        awardIcon.UpdateCount(gain);
        userCoin.Text = "+" + gain;
        if (!skill.Active) return;

        // The player's data already includes the gain.
        var fragments = Math.Max(0, progress.Fragments - data.count) + gain;
        // Counting starts from the fragments held before the gain: with 30 now and a gain of 12,
        // it runs from 18 to 30. If 25 are needed, the arrow appears at a gain of 7. With no
        // further step the bar is full and the arrow stays hidden.
        chipsNum.Text = progress.Text(fragments);
        skillChips.Value = progress.Share(fragments);
        SetUpStatus(progress.Needed > 0 && fragments >= progress.Needed);
    }
}
