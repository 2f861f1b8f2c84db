using System.Collections;

namespace Keepfall.Game;

/// <summary>A part on the editor's shelf. A drag up or down scrolls the shelf; one sideways, or out of it, takes the part.</summary>
public sealed class NCItem : Component, IBeginDrag, IDrag, IEndDrag, IPointerClick
{
    const int Unlocked = 2;

    static readonly Color normal = Color.Parse("#fff6df"), raised = Color.Parse("#f7d536"), tooDear = Color.Parse("#ff1f1f");

    PartShelf shelf = null!;
    Drag drag;
    int lastCost = int.MaxValue;

    public InstallPartItem tile = null!;
    public Label nameText = null!, costText = null!, unlockProgress = null!;
    public Slider unlockSlider = null!;
    public SceneObject board = null!, price = null!, cantUseMask = null!, locked = null!, redtip = null!;

    enum Drag { None, Scrolls, Carries, Refused }

    public int id { get; private set; }

    public int skinId { get; private set; }

    public static bool IsUnlocked(int part) => ZUserData.instance?.GetCastComInfo(part, canNull: true).GetVal("status", 0) == Unlocked;

    public void Load(Hashtable data, PartShelf on)
    {
        shelf = on;
        id = data.GetVal("id", 0);
        Object.Name = $"part{id}";
        var owned = ZUserData.instance?.GetCastComInfo(id, canNull: true);
        skinId = CastleTables.SkinOf(id, owned.GetVal("skin", 0));
        tile.Load(id, skinId);
        nameText.Text = GamePara.GetToolName(id);
        nameText.Color = GamePara.GetToolNameColorByQuality(data.GetVal("quality", 0), "castle");

        var (fragments, needed) = (owned.GetVal("fragments", 0), data.GetVal("unlock_num", 1));
        price.Active = IsUnlocked(id);
        locked.Active = !price.Active;
        tile.icon.Material = locked.Active ? Material.Grey : null;
        redtip.Active = locked.Active && fragments >= needed;
        unlockSlider.Value = (float)fragments / needed;
        unlockProgress.Text = fragments > 0 ? $"{fragments}/{needed}" : ZUserData.instance?.GetCardUnlcokInfo(data, false) ?? "";
    }

    /// <summary>Shows the price of the next copy.</summary>
    /// <param name="surplus">The material that the layout has left.</param>
    public void SetUseCount(int useCount, int surplus)
    {
        var shape = CastleTables.Rules.Parts[id];
        var (first, next) = (shape.Price(0), shape.Price(useCount));
        costText.Text = next > first ? $"{first}+{next - first}" : $"{next}";
        costText.Color = next > surplus ? tooDear : next > first ? raised : normal;
        cantUseMask.Active = next > surplus && price.Active;
        if (next > lastCost)
        {
            costText.Transform.StopTweens(complete: true);
            costText.Transform.Tween(Prop.Zoom, 1.3f, .2f).Repeat(2, LoopKind.Yoyo);
        }
        lastCost = next;
    }

    public void OnBeginDrag(PointerEvent e)
    {
        var way = e.Position - e.PressPosition;
        drag = MathF.Abs(way.X) > MathF.Abs(way.Y) ? Take(e) : Drag.Scrolls;
        if (drag == Drag.Scrolls) shelf.NCItemScroll.OnBeginDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (drag == Drag.Carries) shelf.editor.crane.Carry(e.Position);
        if (drag != Drag.Scrolls) return;
        var list = shelf.NCItemScroll;
        if (list.Object.Rect.Screen2UILocalPosition(e.Position).X >= list.Object.Rect.Area.Min.X)
        {
            list.OnDrag(e);
            return;
        }
        list.OnEndDrag(e);
        drag = Take(e);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (drag == Drag.Carries) shelf.editor.crane.Drop(e.Position);
        if (drag == Drag.Scrolls) shelf.NCItemScroll.OnEndDrag(e);
        drag = Drag.None;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (drag == Drag.None && !e.Dragging) shelf.editor._ShowCastleInfo(id, null);
    }

    Drag Take(PointerEvent e) => JudgeCanDrag() && shelf.editor.crane.Lift(id, skinId, e.Position) ? Drag.Carries : Drag.Refused;

    bool JudgeCanDrag()
    {
        if (!cantUseMask.Active) return !locked.Active;
        ZUITool.instance?.ShowMessage("材料数不足,不能继续装配");
        shelf.editor.costBox.ShakeCost();
        return false;
    }
}
