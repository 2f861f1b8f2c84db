/*
 * Counts the bytes that a second scroll through the skill list allocates on this thread. Measure
 * gives the player most of the skills, loads a tile for each skill and scrolls twice, with only
 * the second pass counted. A handler notes which skills were shown, to prove that the scrolling
 * reached them.
 */
using System.Collections;
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Bench;

/// <summary>Bytes allocated by scrolling the skill list, filled with every skill of the game, to its end and back.</summary>
sealed class SkillList : ScreenBench, IFigure
{
    const float Step = 20;

    public double Limit => 0;

    public double Measure()
    {
        var skills = GamePara.nfskill.Values.Select(static row => row.GetVal("id", 0)).ToList();
        // Leaves out indexes 0, 4, 8 and so on, so the list has both owned and missing skills.
        var owned = skills.Where(static (_, index) => index % 4 != 0)
            .Select(static id => new Hashtable { ["skillid"] = id, ["skilllv"] = 2, ["status"] = 2, ["fragments"] = id % 30 });
        Player.SetMargeInfos(new Hashtable { ["unlocks"] = new List<int>(), ["infos"] = owned.ToList() });
        Player._SetSkinData(Array.Empty<Hashtable>());
        var list = Open<SkillWidget>().itemShow.contentController;
        // Sized in advance, so that the handler's own set needn't grow while bytes are counted.
        var shown = new HashSet<int>(skills.Count);
        list.OnItemShow += tile => shown.Add(tile.SkillId);
        list.Load(skills.ConvertAll(CardState.OfSkill), isAnim: false, stay: false);

        // The first pass loads glyphs and atlas pages.
        Scroll(list.scrollRect);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Scroll(list.scrollRect);
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;
        return shown.Count == skills.Count ? bytes : double.NaN;
    }

    static void Scroll(ScrollView view)
    {
        while (view.VerticalPosition > 0) Move(Step);
        while (view.VerticalPosition < 1) Move(-Step);

        void Move(float by)
        {
            view.Content.AnchoredPosition += new Vector2(0, by);
            RunFrame();
        }
    }
}
