/*
 * Switches the widget between placing a part, aiming a skill and inspecting a chosen part, and
 * takes that part down for a refund. SetSelectOperation undoes the old mode before it enters the
 * new one, so code that starts a mode goes to None first and only then stores its card or part.
 * ChoosePartAt finds the part under the pointer, Choose frames it and starts its pulse, and
 * ForgetPart reverts that, whether the player cancels, removes the part or loses it in the fight.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>What the player is doing, and the parts that he takes down.</summary>
public sealed partial class CastleCoreWidget
{
    /// <summary>Canvas units between a chosen part and its frame.</summary>
    const float FrameMargin = 10;

    /// <summary>Parts with this tag stay.</summary>
    const string Fixed = "不可拆除";

    static readonly Color pulseBack = new(1, .4f, .4f, .3f);

    Routine? selectCastleBreathingRedTask;

    /// <summary>The frame around the chosen part, with the panel beside it.</summary>
    public UiRect castleAction_ShowPanel = null!;

    public Button castleAction_RemoveButton = null!;
    public Label refundText = null!;

    /// <summary>False: parts can't be chosen.</summary>
    [RunTime] public bool CanActionPanel = true;

    [RunTime] public CurrentOperationType currentOperationType { get; private set; }

    /// <summary>The chosen part.</summary>
    [RunTime] public NFUnitInfo? currentCastleAction_SelectInfo { get; private set; }

    /// <summary>Ends what the player was doing.</summary>
    public void SetSelectOperation(CurrentOperationType next)
    {
        // The same mode again is a no-op. Without a step through None, a second card would take
        // over while the first was never unlocked and its preview stayed up.
        if (next == currentOperationType) return;
        switch (currentOperationType)
        {
            case CurrentOperationType.Castle when next != CurrentOperationType.Castle:
                selectCastleCoreItem?.UnLockThis();
                selectCastleCoreItem = null;
                WidenChosen();
                DropPreview();
                break;
            case CurrentOperationType.Skill:
                currentSelectSkill?.UnLockThis();
                currentSelectSkill = null;
                NFSkillTips.current?.Clear();
                break;
            case CurrentOperationType.ClickPanel:
                ForgetPart();
                break;
        }
        currentOperationType = next;
        dragPanelCanvasGroup.Tween(Prop.GroupAlpha, next == CurrentOperationType.Castle ? 1 : 0, GridFade);
        castleAction_ShowPanel.Object.Active = next == CurrentOperationType.ClickPanel;
        cancelButton.Object.Active = next != CurrentOperationType.None;
    }

    /// <summary>
    /// A left press is ignored while a card is chosen, because it is the release that places the
    /// part or casts the skill.
    /// </summary>
    void OnFieldPressed(PointerEvent e)
    {
        if (e.Button == PointerButton.Right) SetSelectOperation(CurrentOperationType.None);
        else if (e.Button == PointerButton.Left && currentOperationType is CurrentOperationType.None or CurrentOperationType.ClickPanel)
            ChoosePartAt(e.Position);
    }

    void OnFieldReleased(PointerEvent e)
    {
        if (e.Button != PointerButton.Left) return;
        if (currentOperationType == CurrentOperationType.Castle) PlaceAtPointer();
        else if (currentOperationType == CurrentOperationType.Skill) SkillItemUse(currentSelectSkill!, e.Position);
    }

    void ChoosePartAt(Vector2 screen)
    {
        // The earlier choice ends before anything else is checked, so a click that finds no part
        // still closes the frame.
        SetSelectOperation(CurrentOperationType.None);
        if (!CanActionPanel) return;
        var place = (NFSkillTips.ScreenPointToFightPoint(screen) - CornerOf(0, 0)).XY() / new Vector2(pageSizeX, pageSizeY);
        // Floor keeps a point just outside the castle outside: -0.3 becomes -1, where a plain cast
        // would give 0 and hit the first column.
        var (x, y) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
        var cell = x >= 0 && x < castleDragRects.GetLength(0) && y >= 0 && y / CastleDragRect.Rows < castleDragRects.GetLength(1)
            ? castleDragRects[x, y / CastleDragRect.Rows]
            : null;
        if (OnNoviceClickActionEvent?.Invoke(cell) == false || Castle.PageAt(x, y) is not { } page) return;
        // A plug-in is chosen before the part that holds it; the click reaches the page's own part
        // once the plug-in is missing or destroyed.
        var part = NFUnitInfoTools.CheckNoneOrDes(page.pluginUnitInfo) ? page.pageUnitInfo : page.pluginUnitInfo;
        if (!NFUnitInfoTools.CheckNoneOrDes(part) && part!.tags?.HasTag(Fixed) != true) Choose(part);
    }

    void Choose(NFUnitInfo part)
    {
        if (CastleCoreController.PagesOf(part) is not { Count: > 0 } pages) return;
        currentCastleAction_SelectInfo = part;
        SetSelectOperation(CurrentOperationType.ClickPanel);
        // ForgetPart takes this handler off again. Until then, the destruction of the part leaves
        // the mode, so the frame doesn't outlive it.
        part.unit!.OnMyDestroy += PartDestroyed;
        refundText.Text = $"+{RefundOf(part)}";
        FramePart(pages);
        if (ColorsOf(part) is { } colors) selectCastleBreathingRedTask = StartRoutine(SelectCastleBreathingRedTask(colors));
    }

    /// <summary>
    /// Spans the box around all cells of the part. Pages at (2,3) and (3,3) give low (2,3) and high
    /// (4,4), since a page reaches one cell further than its own index: a frame of two cells by
    /// one, plus the margin on each side.
    /// </summary>
    void FramePart(List<NStagePage> pages)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var page in pages)
        {
            low = Vector2.Min(low, new(page.x, page.y));
            high = Vector2.Max(high, new(page.x + 1, page.y + 1));
        }
        var cell = new Vector2(CastleDragRect.RECT_WIDTH, CastleDragRect.RECT_HEIGHT);
        castleAction_ShowPanel.LocalPosition = (low * cell - new Vector2(FrameMargin)).WithZ();
        castleAction_ShowPanel.SizeDelta = (high - low) * cell + new Vector2(2 * FrameMargin);
    }

    void PartDestroyed(NFDestroyEvent? _) => SetSelectOperation(CurrentOperationType.None);

    void ForgetPart()
    {
        // The pulse stops before the colours are reset, or its next step would tint the part
        // again.
        selectCastleBreathingRedTask?.Stop();
        selectCastleBreathingRedTask = null;
        if (currentCastleAction_SelectInfo is not { } part) return;
        currentCastleAction_SelectInfo = null;
        part.unit?.OnMyDestroy -= PartDestroyed;
        if (ColorsOf(part) is not { } colors) return;
        colors.DefaultColor = Color.White;
        colors.BackColor = colors.DefaultBackColor;
    }

    void CastleAction_RemoveButton_OnClick()
    {
        if (currentCastleAction_SelectInfo is not { } part || NFUnitInfoTools.CheckNoneOrDes(part)) return;
        // Leaving the mode clears currentCastleAction_SelectInfo, so the rest works on the local.
        // It also takes PartDestroyed off the unit and restores its colours before the unit is
        // destroyed below.
        SetSelectOperation(CurrentOperationType.None);
        if (RefundOf(part) is > 0 and var refund) AddEnergy(refund, part.position);
        OnNoviceRemoveCastle?.Invoke(part.unit!);
        // The dependents are looked up and tagged before the destruction, while the part still
        // stands in its pages.
        foreach (var dependent in DependentsOf(part)) dependent.unit?.AddTag(CastleCoreController.NotCounted);
        part.unit!.MyDestroySync(NFDestroyEvent.Create(NFTag.Create("拆除"), part, part, deepClone: true));
    }

    /// <summary>What breaks with a part: its plug-ins, and what leans on it alone.</summary>
    static IEnumerable<NFUnitInfo> DependentsOf(NFUnitInfo part)
    {
        foreach (var page in CastleCoreController.PagesOf(part) ?? [])
        {
            if (page.pluginUnitInfo is { } plugin) yield return plugin;
            // A part that follows only one entry has no other support and is returned; one that
            // follows two is left out.
            foreach (var leaning in Castle.beFollowPageDic.GetValueOrDefault(page) ?? [])
                if (leaning.pageUnitInfo is { } other && Castle.followToUnitListDic.GetValueOrDefault(other) is { Count: 1 }) yield return other;
        }
    }

    /// <summary>A third of what the part costs, rounded up. Parts that no card builds give nothing back.</summary>
    int RefundOf(NFUnitInfo part)
    {
        var row = GamePara.GetCastlePartsByTemplateId(part.templateId!, canNull: true);
        var id = row.GetVal("id", 0);
        // Adding 2 before the whole division rounds up: a cost of 7 gives 9 / 3 = 3, and 6 gives 8
        // / 3 = 2. The list also holds the waiting cards, so the refund doesn't depend on which
        // cards are in the row.
        return id == CastleCoreController.FreeBrick || allCardCastleIDs.Contains(id) ? (row.GetVal("castlecorecost", 0) + 2) / 3 : 0;
    }

    static AddColorControl? ColorsOf(NFUnitInfo part) => part.unit.Live()?.Get<AddColorControl>();

    static IEnumerator SelectCastleBreathingRedTask(AddColorControl colors)
    {
        for (var time = 0f; ; time += Time.Delta)
        {
            // A triangle wave of two seconds: the share is 0 at time 0, .5 at .5, 1 at 1 and back
            // to 0 at 2. The loop has no end of its own; ForgetPart stops it.
            var share = 1 - MathF.Abs(1 - time % 2);
            colors.BackColor = Color.Lerp(colors.DefaultBackColor, pulseBack, share);
            yield return null;
        }
    }
}
