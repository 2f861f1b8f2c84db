/*
 * Turns the "roar", "wing" and "die" marks of the skeleton's animations into parameterless events,
 * so that listeners such as Bat45121Action can follow the picture; marks of other names are
 * ignored.
 */
namespace Keepfall.Game;

/// <summary>Tells of the marks in the bat's animations.</summary>
public sealed class Batsmagic01AnimEvent : Component
{
    public event Action? StartRoarHandle, WingHandle, DieHandle;

    protected override void OnWake()
    {
        Get<Skeleton>()?.Happened += (mark, _) =>
        {
            if (mark == "roar") RoarEvent();
            else if (mark == "wing") WingEvent();
            else if (mark == "die") DieEvent();
        };
    }

    void RoarEvent() => StartRoarHandle?.Invoke();

    void WingEvent() => WingHandle?.Invoke();

    void DieEvent() => DieHandle?.Invoke();
}
