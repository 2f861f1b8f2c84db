using System.Numerics;

namespace Keepfall.Game;

/// <summary>A marker at the edge of the screen that points at the hero, or at the treasure, while it is out of view.</summary>
public sealed class NewPvePlayerPos : Component
{
    /// <summary>The statuses of the marker, by the side that <see cref="TrasformTool.RectIn"/> gives; the marker points the opposite way.</summary>
    public enum PosType { None, Left, Right, Up, Down, NotInit }

    public VStatusController statusController = null!;
    public Image head = null!;

    PosType _posType = PosType.NotInit;

    public void LoadHead() =>
        head.Sprite = ZResTool.GetSprite(ZResTool.AtlasType.playerhead, HeroDisplayItem.LookOf(HeroDisplayItem.PlayedSkin), canNull: true);

    public void Load(int posType, Vector3 pos) => Load2((PosType)posType, pos);

    /// <param name="pos">The place of what it points at.</param>
    public void Load2(PosType posType, Vector3 pos)
    {
        if (posType != _posType)
        {
            _posType = posType;
            Object.Active = posType is not (PosType.None or PosType.NotInit);
            if (Object.Active) statusController.Apply(posType.ToString());
        }
        if (!Object.Active) return;
        var local = Transform.Parent!.PointFromWorld(pos).XY();
        var rect = Object.Rect;
        var room = (Object.Parent!.Rect.Size - rect.Size) / 2;
        // The template's status puts it at the edge; along that it follows.
        rect.AnchoredPosition = posType is PosType.Left or PosType.Right
            ? new(0, Math.Clamp(local.Y, -room.Y, room.Y))
            : new(Math.Clamp(local.X, -room.X, room.X), 0);
    }

    protected override void OnWake() => Object.Active = false;
}
