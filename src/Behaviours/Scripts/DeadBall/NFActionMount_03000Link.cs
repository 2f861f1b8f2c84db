/*
 * Listens to the screen's drag events and redraws the line on each drag. One ray goes from the
 * hero towards the aim to find the ball, a second from the ball's centre along the push to find
 * the wall. Starting, ending or cancelling a drag empties the line.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>While the player aims at the ball, draws the way that it would take from that hit. It hangs below the player's hero.</summary>
public sealed class NFActionMount_03000Link : Component
{
    readonly Hit[] hits = new Hit[1];
    /// <summary>
    /// Kept so that OnDestroy unsubscribes from the same widget that Link_Start subscribed to.
    /// </summary>
    GameWidget? hud;

    public Line lr = null!;

    /// <summary>
    /// OnStart already calls this; another call would add each handler twice, while OnDestroy
    /// removes it once.
    /// </summary>
    public void Link_Start()
    {
        if (GameWidget.instance is not { } screen) return;
        hud = screen;
        hud.OnNewStartDrag += Clear;
        hud.OnNewDrag += OnDragSkill;
        hud.OnNewEndDrag += Clear;
        hud.OnNewCancelDrag += CancelDrag;
    }

    protected override void OnStart() => Link_Start();

    protected override void OnDestroy()
    {
        hud?.OnNewStartDrag -= Clear;
        hud?.OnNewDrag -= OnDragSkill;
        hud?.OnNewEndDrag -= Clear;
        hud?.OnNewCancelDrag -= CancelDrag;
    }

    void Clear(NFSkillInfo skill, Vector2 point) => CancelDrag(skill);

    void CancelDrag(NFSkillInfo skill) => lr.SetPoints([]);

    void OnDragSkill(NFSkillInfo skill, Vector2 point)
    {
        if (Object.FindAbove<NFRole>() is not { team.Forward: { } forward } role) return;
        var from = role.AttPos.Position.XY();
        var aim = NFSkillTips.ScreenPointToFightPoint(point).XY() - from;
        if (Cast(from, aim, "MServant") is not { } touch || touch.Shape.Get<NFActionMount_03000Control>() is not { } ball)
        {
            lr.SetPoints([]);
            return;
        }
        var centre = ball.Transform.Position.XY();
        // The contact runs from the touched point to the centre: touched at (4, 0) with its centre
        // at (5, 0), the ball gets (1, 0).
        var push = NFActionMount_03000Mathf.Push(forward.XY(), (centre - touch.Point).Unit());
        if (Cast(centre, push, "MRangeItem") is { } wall) lr.SetPoints([centre.WithZ(), wall.Point.WithZ()]);
    }

    Hit? Cast(Vector2 from, Vector2 direction, string layer) =>
        Contacts.Ray(from, direction, float.PositiveInfinity, Layers.Mask(Layers.Number(layer)), hits) > 0 ? hits[0] : null;
}
