/*
 * Fills one row of the scrolling battle pass list. Showing an entry passes its config row to Load,
 * and FlushStatus loads both prize cells from it. The row's mark and text then follow from the
 * currentType that the cells have worked out, so the cells must be loaded first.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A level of the battle pass with its normal and its advanced prize.</summary>
public sealed class WarMakeAwardTemp : Component, IVScrollLoopItem
{
    public WarMakeAwardItemTemp awardCommon = null!, awardAdvance = null!;
    public SceneObject canGetIma = null!;
    public Label statusText = null!;

    Hashtable config = [];

    public int Level => config.GetVal("level", 0);

    /// <param name="config">A row of "warmakeaward_config".</param>
    public void Load(Hashtable config)
    {
        this.config = config;
        FlushStatus();
    }

    void IVScrollLoopItem.ItemShow(LoopData entry) => Load((Hashtable)entry.Data!);

    void IVScrollLoopItem.ItemHidden(LoopData entry) { }

    public void FlushStatus()
    {
        var season = config.GetVal("season", 0);
        awardAdvance.Load(config.GetVal("prizedown", ""), season, Level);
        awardCommon.Load(config.GetVal("prizeup", ""), season, Level);
        var canGet = awardCommon.currentType == AwardShowType.Get || awardAdvance.currentType == AwardShowType.Get;
        canGetIma.Active = canGet;
        statusText.Object.Active = !canGet;
        // Has to follow awardCommon.Load, which puts the plain background back. The normal cell
        // lights up even when just the advanced prize can be claimed.
        if (canGet) awardCommon.AwardCanGetUI();
        else statusText.Text = awardCommon.currentType == AwardShowType.Not ? $"<font=AKROBAT-SEMIBOLD SDF><size=30>{Level}</size></font>级" : "已领取";
    }
}
