using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>How a raid went: what both have done, and what it brings.</summary>
public sealed class DBResultPanel : OnceDialog
{
    /// <summary>More prizes stand in two lines of smaller tiles.</summary>
    const int MostLargeTiles = 6, SmallTile = 80;

    /// <summary>Seconds until the prizes come, and from one to the next.</summary>
    static readonly WaitSeconds rest = new(.5f), pause = new(.1f);

    public AwardTemp awardItem = null!;
    public Skeleton boss = null!;
    public SceneObject trans_awardP = null!, img_vectory = null!;

    /// <summary>The owner of the room, and his guest.</summary>
    public DBResultItem[] resultItems = [];

    /// <param name="beast">Its row.</param>
    public void Load(Hashtable result, int beast)
    {
        FadeIn();
        boss.SkinName = GamePara.GetDoubleBossData(beast).GetVal("spine", "")!;
        var leader = result.GetVal("is_head", 0) != 0 ? 0 : 1;
        foreach (var (i, (item, score)) in resultItems.Zip(result.GetValList<Hashtable>("user_score", [])).Index()) item.Load(score, i == leader);
        if (result["prize"] is not Hashtable won) return;
        var prizes = Ui.GetAllPrize(won);
        if (prizes.Count > MostLargeTiles)
        {
            var grid = trans_awardP.Get<GridLayout>()!;
            grid.CellSize = new(SmallTile);
            grid.Columns = (prizes.Count + 1) / 2;
        }
        StartRoutine(CreatTask(prizes));
    }

    IEnumerator CreatTask(List<Prize> prizes)
    {
        yield return rest;
        ZResTool.ShowEffect("UI_PVE_Victory01", img_vectory);
        foreach (var prize in prizes)
        {
            var tile = awardItem.CopyShown(trans_awardP);
            tile.Load(prize, showCount: true);
            ZResTool.ShowEffect("UI_PVE_Reward01", tile.Object);
            yield return pause;
            ZResTool.ShowEffect("UI_PVE_Reward02", tile.Object);
        }
    }
}
