/*
 * Compares the cost of scrolling a long list with that of a short one, which stays near equal only
 * if the cost doesn't grow with the entries. Both lists are filled once in the constructor and
 * then hidden; Scroll shows just the one being measured.
 */
using System.Collections;
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>Scrolling down and up in a list of 1,000 shared castles, against the same in one of 20.</summary>
sealed class SharedCastleList : ScreenBench, IComparison
{
    const float Step = 20;

    readonly RCItemShowScroll many, few;

    public SharedCastleList()
    {
        many = Open<RecommendCastleWidght>().showScrll;
        few = many.Copy(many.Object.Parent);
        Fill(many, 1000);
        Fill(few, 20);
    }

    public double Limit => 1.15;

    public double? BytesLimit => 1.05;

    public void Ours() => Scroll(many);

    public void Theirs() => Scroll(few);

    void Fill(RCItemShowScroll list, int count)
    {
        var castle = new Hashtable { ["castle"] = Player.GetPlayedCastleData(WidgetEntranceType.正常界面), ["level"] = 8 };
        list.Load([.. Enumerable.Range(1, count).Select(rank => new RCEntry(new() { ["rank_id"] = rank, ["castledata"] = castle }))], RCType.Hot, 100);
        World.RunFor(3, 1 / 60.0);
        // An empty list would scroll cheaply and make the comparison meaningless.
        if (list.Object.FindBelow<RCItem>() is null) throw new InvalidOperationException("the list shows no castle");
        list.Object.Active = false;
    }

    static void Scroll(RCItemShowScroll list)
    {
        list.Object.Active = true;
        for (var frame = 0; frame < 2 * Frames; frame++)
        {
            // Sixty steps of 20 one way and sixty back cancel out, so the next run starts from the
            // same place.
            list.castleShowScroll.Content.AnchoredPosition += new Vector2(0, frame < Frames ? Step : -Step);
            RunFrame();
        }
        list.Object.Active = false;
    }
}
