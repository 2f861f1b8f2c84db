/*
 * Brings the player home if he is on the map, opens the castle, raises it by a level and then has
 * a window dragged into the editor's grid. Grow and DragNcItem are optional: the first is skipped
 * unless CanGrow holds, the second ends early without a window or a cell for it. Each screen's
 * instance is read only after PressFor has opened it.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>Raises the castle by a level, and has the player put a window into it.</summary>
sealed class NoviceCastle : NoviceWay
{
    const int Window = 7013, LastTaughtLevel = 6;

    /// <summary>Where the window would look best.</summary>
    static readonly (int X, int Y) place = (3, 2);

    /// <summary>
    /// A castle shown at level 5 is still raised here, one at level 6 isn't.
    /// </summary>
    static bool CanGrow => CastleTables.ShownLevel < LastTaughtLevel && Player.CastleMaterialCanUpGrade();

    public override IEnumerator MainTask()
    {
        yield return WaitUntilFree();
        if (fromMap)
        {
            yield return Talk("祭坛修复帮我们找寻了很多战塔的材料，我们可以去摆放战塔啦。$0$1");
            yield return GoHome(330001);
        }
        yield return PressFor<CastleWidget>(MainWidget.instance!.castleBut!);
        Report(330002);
        yield return Entrance;

        var castle = CastleWidget.instance!;
        yield return Talk("这里就是我们的战塔啦，我们在这里可以给战塔升级。$0$1");
        if (CanGrow) yield return Grow(castle);
        yield return PressFor<PartWidget>(castle.cultivateSwitchUI.cultivateSwitchItems.Find(static tab => tab.cultivateType == CultivateType.组件)!);
        Report(330004);
        yield return Entrance;

        var editor = PartWidget.instance!;
        yield return Explain(editor.castleMapUI, "这里是战塔编辑区，升级战塔可以扩大编辑区，在这里可以修改战塔阵容。$0$1");
        yield return DragNcItem(editor);
        Report(330005);
    }

    IEnumerator Grow(CastleWidget castle)
    {
        yield return Explain(castle.breathRect, "升级战塔需要消耗材料，材料可以在章节地图闯关里采集道具获得，刚才获得材料可以升级战塔，让我们升级一下战塔吧。$0$1");
        yield return Press(castle.castleUI.upGradeBut);
        Report(330003);
        // The panel must be there before its close button can be used.
        yield return Until(static () => CastleLvUpPanel.current is not null);
        yield return LetClose(CastleLvUpPanel.current!.closeBT, static () => CastleLvUpPanel.current is null);
        yield return Entrance;
        yield return Talk("战塔变得更强啦，接着让我们去尝试摆放战塔。$0$1");
    }

    /// <summary>Without a window on the shelf's first page, or a place for it, there is nothing to do.</summary>
    IEnumerator DragNcItem(PartWidget editor)
    {
        var item = editor.partSelectGroup.Object.FindAllBelow<NCItem>().Find(static item => item is { id: Window, price.Active: true, IsTooDear: false });
        var shape = CastleTables.Rules.Parts[Window];
        // Keeps the cells for which Target gives back the very same cell, so the window lands
        // where the hand points.
        var cells = editor.castleMapUI.guides.Where(cell => editor.Grid!.Target(shape, cell.Key.X, cell.Key.Y, null) == cell.Key);
        // The closest cell to the preferred place wins. If none is left, FirstOrDefault yields an
        // empty pair and the guide ends quietly.
        if (item is null || !((GuideTarget)item).IsReachable() || cells.OrderBy(static cell => Distance(cell.Key)).FirstOrDefault().Value is not { } cell)
            yield break;
        yield return Talk("我们的阵容可以通过已有战塔组件进行更改，组件可以在寻宝系统开启组件宝箱获得，去摆一个厉害的战塔吧！$0$1");
        // Counted before the drag, so one more copy anywhere on the grid ends it, as does closing
        // the editor.
        var windows = editor.Grid!.CopiesOf(Window);
        yield return Drag(item, cell, () => PartWidget.instance is null || editor.Grid.CopiesOf(Window) > windows);
    }

    /// <summary>
    /// Steps along both axes added up: (5, 1) is 2 + 1 = 3 away from (3, 2).
    /// </summary>
    static int Distance((int X, int Y) cell) => Math.Abs(cell.X - place.X) + Math.Abs(cell.Y - place.Y);
}
