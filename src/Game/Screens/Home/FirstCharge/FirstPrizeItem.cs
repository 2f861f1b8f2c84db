namespace Keepfall.Game;

/// <summary>The banner of one day of the first top-up's gift.</summary>
public sealed class FirstPrizeItem : Component
{
    public Label title_Text = null!;
    public SceneObject lit = null!, inactive_Game = null!, haveGet_Game = null!, getOver_Game = null!;
    public MainBoxAwardItem[] award_Temps = [];

    /// <param name="canClaim">The next day's prizes can be taken today.</param>
    public void Open(int day, string prizes, bool isTaken, bool isNext, bool canClaim)
    {
        title_Text.Text = $"第{ZUserData.GetUserMapId(day)}天";
        lit.Active = isNext;
        getOver_Game.Active = isTaken;
        haveGet_Game.Active = isNext && canClaim;
        inactive_Game.Active = !isTaken && !haveGet_Game.Active;
        var items = Prize.StrToPrizeList(prizes);
        foreach (var (i, line) in award_Temps.Index())
        {
            line.Object.Active = i < items.Count;
            if (i < items.Count) line.Load(items[i].itemId, items[i].count, items[i].count);
        }
    }
}
