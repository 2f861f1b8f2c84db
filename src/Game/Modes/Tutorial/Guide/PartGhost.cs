namespace Keepfall.Game;

/// <summary>Shows in a level of the castle challenge where a part would stand well. It goes as soon as the part doesn't fit there any more.</summary>
public sealed class PartGhost : Component
{
    const float Faint = .2f, Clear = .5f, BreathTime = 1.2f;

    AddColorControl colors = null!;
    NFCastleItemConfig part = null!;

    [RunTime] public CastleDragRect cell { get; private set; } = null!;

    /// <param name="slot">Counted from the ground; each has two rows.</param>
    public static PartGhost Show(int part, int column, int slot)
    {
        var screen = CastleCoreWidget.instance!;
        var preview = screen.GetShowCastleObject(part, level: 1, useTopCamera: false);
        var ghost = preview.Object.Add<PartGhost>();
        (ghost.part, ghost.cell) = (preview.config, screen.castleDragRects[column, slot]);
        preview.Transform.Position = CastleCoreWidget.MiddleOf(ghost.cell, preview);
        foreach (var line in preview.Object.FindAllBelow<NFActionMountPVELineTip>()) line.HiddenTip();
        ghost.colors = preview.Object.Add<AddColorControl>();
        ghost.OnFrame();
        return ghost;
    }

    protected override void OnFrame()
    {
        if (!NFMap.current!.loadL.CheckCanSet(cell.x, cell.y, part))
        {
            Object.Destroy();
            return;
        }
        var alpha = Faint + (Clear - Faint) * (1 - MathF.Abs(1 - Time.Now / BreathTime % 2));
        colors.SetAlpha(alpha);
        colors.SetFlashWhiteRate(alpha - Faint);
    }
}
