/*
 * Shows the cards that a tier unlocks, skills before castle parts. Load fills both groups through
 * Reveal and chains their tweens into show, and the hint appears once that chain ends. Click reads
 * show to choose between finishing the animation and calling OnClose. Set OnClose before Load,
 * which calls it at once when the tier unlocks nothing.
 */
namespace Keepfall.Game;

/// <summary>The skills and castle parts that a tier unlocks, one group after the other.</summary>
public sealed class RAwidgetAwardPanel : Component
{
    const int MostInRow = 10;

    public Label awardTip = null!;
    public RankSkillItem awardTemp = null!;
    public SceneObject skillTip = null!, skills = null!, castleTip = null!, castles = null!, hint = null!;
    public Button mask = null!;

    [RunTime] public Action? OnClose;

    Tween show;

    public void Load(int rankId, string heading)
    {
        awardTip.Text = heading;
        var tier = ZUITool.GetDuanWeiDataByRank(rankId);
        var (skillids, castlecoms) = (UnlockInfo.SkillsOf(tier), UnlockInfo.PartsOf(tier));
        if (skillids.Length + castlecoms.Length == 0)
        {
            OnClose?.Invoke();
            return;
        }
        Object.Active = true;
        mask.Clicked += Click;
        ZSoundTool.PlaySound("Panel_Open");
        hint.Active = false;
        show = Tween.InOrder(Reveal(skillTip, skills, skillids), Reveal(castleTip, castles, castlecoms)).WhenDone(() => hint.Active = true);
    }

    /// <summary>Unfolds a group of cards under its heading.</summary>
    Tween Reveal(SceneObject heading, SceneObject parent, int[] ids)
    {
        heading.Active = false;
        parent.Active = ids.Length > 0;
        // An empty group keeps its heading hidden and adds a wait of zero, so the chain goes
        // straight on.
        if (ids.Length == 0) return Tween.Wait(0);
        // Both divisions round up, which keeps the rows nearly even: 12 cards give 2 rows and 6
        // columns, not 10 and 2.
        var rows = (ids.Length + MostInRow - 1) / MostInRow;
        parent.Get<GridLayout>()!.Columns = (ids.Length + rows - 1) / rows;
        var unfolding = new List<Tween>();
        foreach (var (tile, id) in parent.Fill(awardTemp, ids))
        {
            tile.Load(id);
            // Flat until its group's turn, as the second group is filled while the first still
            // unfolds.
            Prop.ScaleX.Set(tile.Transform, 0);
            unfolding.Add(tile.Transform.Tween(Prop.ScaleX, 1, .5f).With(Ease.BackOut));
        }
        return Tween.InOrder(Tween.Wait(.3f).WhenDone(() =>
        {
            heading.Active = true;
            ZSoundTool.PlayUISound(UISoundType.发光一下);
        }), Tween.Together([.. unfolding]));
    }

    /// <summary>The first click only finishes the show.</summary>
    void Click()
    {
        if (show.Active) show.Stop(complete: true);
        else OnClose?.Invoke();
    }
}
