/*
 * Shows the season's number in picture digits and a countdown to its end. Load must run first to
 * set the end; OnFrame then rewrites the text whenever the second changes.
 */
namespace Keepfall.Game;

/// <summary>The number of the ranking season and the time that it still runs.</summary>
public sealed class SeasonNumberAndCountTime : Component
{
    public Label countTimeText = null!;
    public Image digit = null!;
    public SceneObject seasonCountParent = null!;

    DateTime end;
    int secondsLeft;

    public void Load()
    {
        var season = GamePara.GetCurrentSeason();
        end = season is null ? default : SeasonTurn.EndOf(season);
        // No count is written yet: any count from 0 up makes the next frame write the text, even
        // if it equals the last one shown.
        secondsLeft = -1;
        foreach (var (picture, character) in seasonCountParent.Fill(digit, $"{GamePara.GetCurrentSeasonNum()}".ToCharArray()))
        {
            picture.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.seasoncount, character.ToString());
            // Digits take the template's height and keep their proportions: a 40 by 80 picture in
            // a template 40 high becomes 20 by 40.
            picture.Object.Rect.SetSize(picture.Sprite!.Size * digit.Object.Rect.Size.Y / picture.Sprite.Size.Y);
        }
    }

    protected override void OnFrame()
    {
        var left = GamePara.SecondsUntil(end);
        if (left == secondsLeft) return;
        secondsLeft = left;
        countTimeText.Text = left > 0 ? SeasonTurn.Countdown(left) : "结束倒计时：00天00小时00分钟";
    }
}
