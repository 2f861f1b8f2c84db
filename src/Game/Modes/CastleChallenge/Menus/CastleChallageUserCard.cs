/*
 * Shows one place of the deck and passes clicks and drags to its bench, which alone changes the
 * deck. A drag begins with the bench's Lift, which loads the part into moveCard, another instance
 * of this class, and calls SetCarried here. Once that card has landed, the bench loads every slot
 * again, which ends the carried look.
 */
namespace Keepfall.Game;

/// <summary>A slot of the deck, with or without a part.</summary>
public sealed class CastleChallageUserCard : Component, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    /// <summary>
    /// True from a lift that the bench accepted until the drag ends, so a refused one, as for a
    /// fixed part, neither carries nor drops.
    /// </summary>
    bool drags;

    public Label number = null!, nameText = null!, costText = null!;
    public Image bg = null!, icon = null!, flushWhite = null!;

    /// <summary>What an empty slot hasn't got; the mark of parts that the level fixes.</summary>
    public SceneObject card = null!, fixedMark = null!, emptyMark = null!, redTip = null!;

    /// <summary>Grounds by quality.</summary>
    public Sprite[] grounds = [];

    /// <summary>
    /// Without a bench, clicks and drags do nothing.
    /// </summary>
    [RunTime] public CastleChallageSettingWidget? bench;

    /// <summary>0 for none.</summary>
    [RunTime] public int toolId { get; private set; }

    [RunTime] public bool isFixed { get; private set; }

    public void Load(int part, bool isFixed)
    {
        (toolId, this.isFixed) = (part, isFixed);
        card.Active = part != 0;
        emptyMark.Active = part == 0;
        fixedMark.Active = part != 0 && isFixed;
        redTip.Active = part == 0 && Settings.Text(CastleChallengeLevelInfo.HasSetDeck).Length == 0;
        // Without a row for the part, the pictures and texts stay as they were.
        if (GamePara.GetCastleParts(part, canNull: true) is not { } row) return;
        bg.Sprite = grounds[row.GetVal("quality", 0)];
        icon.Sprite = ZResTool.GetToolIcon(CastleTables.SkinOf(part, ZUserData.instance?.GetCastComInfo(part, canNull: true).GetVal("skin", 0) ?? 0));
        nameText.Text = row.GetVal("name", "");
        costText.Text = $"{row.GetVal("castlecorecost", 0)}";
    }

    /// <summary>The part hangs under the pointer.</summary>
    public void SetCarried(bool on)
    {
        card.Active = !on;
        emptyMark.Active = on;
    }

    /// <summary>The slot that is filled next pulses.</summary>
    public void ShowFlushWhite(bool on)
    {
        // Runs at every refresh, so the old pulse must stop before the alpha is reset. With 3
        // parts the slot at index 3 pulses; with 8 none does.
        flushWhite.StopTweens();
        flushWhite.Color = Color.White.WithAlpha(0);
        if (on) flushWhite.Tween(Prop.Alpha, .4f, 1).Repeat(kind: LoopKind.Yoyo);
    }

    public void OnPointerClick(PointerEvent e)
    {
        // A release that ends a drag must not open the details.
        if (toolId != 0 && !e.Dragging) bench?.ShowDetails(toolId);
    }

    public void OnBeginDrag(PointerEvent e) => drags = toolId != 0 && bench?.Lift(this) == true;

    public void OnDrag(PointerEvent e)
    {
        if (drags) bench!.Carry(e.Position);
    }

    public void OnEndDrag(PointerEvent e)
    {
        if (drags) bench!.Drop(e.Position);
        drags = false;
    }
}
