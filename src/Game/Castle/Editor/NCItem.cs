/*
 * Shows one castle part on a shelf and turns the pointer's gestures into scrolling, carrying or a
 * click. Load fills it from the part's table row and the player's own data, and must run before
 * any gesture, since the handlers reach the list and the bench through shelf. SetUseCount or
 * SetEnergy then writes the cost. A gesture's state lives in drag: OnBeginDrag chooses it, OnDrag
 * may turn scrolling into carrying, and OnEndDrag resets it. The static methods answer questions
 * about a part without an item, which the shelf uses to filter and sort.
 */
using System.Collections;

namespace Keepfall.Game;

/// <summary>A part on a shelf. A drag up or down scrolls the shelf; one sideways, or out of it, takes the part.</summary>
public sealed class NCItem : Component, IBeginDrag, IDrag, IEndDrag, IPointerClick
{
    const int Unlocked = 2;

    static readonly Color normal = Color.Parse("#fff6df"), raised = Color.Parse("#f7d536"), tooDear = Color.Parse("#ff1f1f");

    CastleChallengeItemShow shelf = null!;
    Drag drag;
    Particles? unlockPS;
    /// <summary>
    /// The price shown last, so that SetUseCount pulses only on a rise.
    /// </summary>
    int lastCost;

    public InstallPartItem tile = null!;
    public Label nameText = null!, costText = null!, lockText = null!, unlockProgress = null!;
    public Slider unlockSlider = null!;
    public SceneObject board = null!, price = null!, cantUseMask = null!, locked = null!, redtip = null!, carriedMark = null!;

    /// <summary>On shelves of a castle challenge: the part is in the deck; it can only be built there.</summary>
    public SceneObject? taken, challengeMark;

    /// <summary>
    /// Refused lasts until the drag ends: the gesture neither scrolls nor asks the bench again.
    /// </summary>
    enum Drag { None, Scrolls, Carries, Refused }

    public int id { get; private set; }

    public int skinId { get; private set; }

    /// <summary>It can only be built during a castle challenge.</summary>
    public bool IsForChallenge { get; private set; }

    /// <summary>The layout has no material left for it.</summary>
    public bool IsTooDear => cantUseMask.Active;

    /// <summary>
    /// Without user data the whole chain is null, which doesn't equal Unlocked, so the answer is
    /// false.
    /// </summary>
    public static bool IsUnlocked(int part) => ZUserData.instance?.GetCastComInfo(part, canNull: true).GetVal("status", 0) == Unlocked;

    /// <summary>
    /// The parentheses end the null-conditional chain, so GetVal is called in any case and the
    /// result is an int, not an int?.
    /// </summary>
    public static int Fragments(int part) => (ZUserData.instance?.GetCastComInfo(part, canNull: true)).GetVal("fragments", 0);

    public static bool CanUnlock(Hashtable row) => !IsUnlocked(row.GetVal("id", 0)) && Fragments(row.GetVal("id", 0)) >= row.GetVal("unlock_num", 1);

    public static CastleClassType ClassOf(Hashtable row)
    {
        // A row without a classtype counts as All. The enum has no 4, so a row with 4 throws.
        var type = (CastleClassType)row.GetVal("classtype", 0);
        return Enum.IsDefined(type) ? type : throw new QelException("错误的城堡组件类型:" + row["id"]);
    }

    public void Load(Hashtable data, CastleChallengeItemShow on)
    {
        shelf = on;
        id = data.GetVal("id", 0);
        Object.Name = $"part{id}";
        IsForChallenge = ClassOf(data) == CastleClassType.PVE;
        challengeMark?.Active = IsForChallenge;
        var owned = ZUserData.instance?.GetCastComInfo(id, canNull: true);
        skinId = CastleTables.SkinOf(id, owned.GetVal("skin", 0));
        tile.Load(id, skinId);
        nameText.Text = data.GetVal("name", "");
        nameText.Color = GamePara.GetToolNameColorByQuality(data.GetVal("quality", 0), "castle");

        var (fragments, needed) = (Fragments(id), data.GetVal("unlock_num", 1));
        // More than display: SetUseCount reads price.Active and Take reads locked.Active to tell
        // whether the part is unlocked.
        price.Active = IsUnlocked(id);
        locked.Active = !price.Active;
        tile.icon.Material = locked.Active ? Material.Grey : null;
        redtip.Active = CanUnlock(data);
        // The glow is created the first time it is needed; later loads only switch it on or off.
        if (redtip.Active) unlockPS ??= ZResTool.ShowEffect("UI_jjc_Glow", tile.Object);
        unlockPS?.Object.Active = redtip.Active;
        unlockSlider.Object.Active = fragments > 0;
        // The cast avoids whole division: 3 fragments of 10 give .3 instead of 0.
        unlockSlider.Value = (float)fragments / needed;
        unlockProgress.Text = $"{fragments}/{needed}";
        // With fragments the slider shows the progress, so the text about unlocking appears only
        // at zero.
        lockText.Text = fragments > 0 ? "" : ZUserData.instance?.GetCardUnlcokInfo(data, false) ?? "";
    }

    public void PlayUnLockCastlecomEff() => StartRoutine(UnlockTask());

    /// <summary>Shows the price of the next copy.</summary>
    /// <param name="surplus">The material that the layout has left.</param>
    public void SetUseCount(int useCount, int surplus, bool showAnim)
    {
        var shape = CastleTables.Rules.Parts[id];
        var (first, next) = (shape.Price(0), shape.Price(useCount));
        // With a first price of 10 and a next one of 15 it reads "10+5"; while the price hasn't
        // risen it reads "10".
        costText.Text = next > first ? $"{first}+{next - first}" : $"{next}";
        costText.Color = next > surplus ? tooDear : next > first ? raised : normal;
        // This mask is what IsTooDear reads. A locked part is never masked, whatever its price.
        cantUseMask.Active = next > surplus && price.Active;
        if (showAnim && next > lastCost)
        {
            // Finishes a running pulse first, so that the new one doesn't start from a half
            // enlarged text.
            costText.Transform.StopTweens(complete: true);
            costText.Transform.Tween(Prop.Zoom, 1.3f, .2f).Repeat(2, LoopKind.Yoyo);
        }
        lastCost = next;
    }

    /// <summary>Shows the energy that it costs during a castle challenge.</summary>
    public void SetEnergy(int energy, bool isInDeck)
    {
        costText.Text = $"{energy}";
        // Clears what SetUseCount may have set, so IsTooDear is false while energy is shown.
        cantUseMask.Active = false;
        taken?.Active = isInDeck;
    }

    public void OnBeginDrag(PointerEvent e)
    {
        // The event still has the place of the press.
        var way = Pointer.Position - e.PressPosition;
        // A press at (100, 100) with the pointer now at (112, 105) moved 12 across and 5 up or
        // down, so it takes the part. Equal distances scroll.
        drag = MathF.Abs(way.X) > MathF.Abs(way.Y) ? Take(e) : Drag.Scrolls;
        if (drag == Drag.Scrolls) shelf.NCItemScroll.OnBeginDrag(e);
    }

    public void OnDrag(PointerEvent e)
    {
        if (drag == Drag.Carries) shelf.Bench.Carry(e.Position);
        if (drag != Drag.Scrolls) return;
        var list = shelf.NCItemScroll;
        // Scrolling goes on until the pointer passes the list's left edge; the other edges aren't
        // tested.
        if (list.Object.Rect.Screen2UILocalPosition(e.Position).X >= list.Object.Rect.Area.Min.X)
        {
            list.OnDrag(e);
            return;
        }
        // The list got the start of this drag, so it must get the end too before the part takes
        // over.
        list.OnEndDrag(e);
        drag = Take(e);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (drag == Drag.Carries) shelf.Bench.Drop(e.Position);
        if (drag == Drag.Scrolls) shelf.NCItemScroll.OnEndDrag(e);
        // Also needed after a refusal, since OnPointerClick ignores clicks while drag isn't None.
        drag = Drag.None;
        carriedMark.Active = false;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (drag == Drag.None && !e.Dragging) shelf.Bench.ShowDetails(this);
    }

    Drag Take(PointerEvent e)
    {
        // The order matters: a locked part never reaches the bench, and MayTake can show its
        // message before Lift creates anything. The mark keeps the result of all three.
        carriedMark.Active = !locked.Active && shelf.Bench.MayTake(this) && shelf.Bench.Lift(id, skinId, e.Position);
        return carriedMark.Active ? Drag.Carries : Drag.Refused;
    }

    IEnumerator UnlockTask()
    {
        const float Delay = 1, BurstTime = 1.5f;
        yield return Tween.Wait(Delay);
        ZSoundTool.PlaySound("Effect_lvunlock");
        // The effect may be null. Otherwise it is destroyed 1.5 seconds after it starts.
        ZResTool.ShowEffect("uiB_JSTB01", tile.Object)?.Object.Destroy(BurstTime);
    }
}
