namespace Keepfall.Game;

/// <summary>The spring: it pops whenever its tree sets "弹出".</summary>
[Needs(Pop)]
public sealed class NFActionMount_02570Control : MachineScript
{
    const string Pop = "弹出";

    protected override void Begin()
    {
        sa?.ClearAll();
        EachStep(() =>
        {
            if (!Need<bool>(Pop, noSec: true)) return;
            PlayAttack()?.Speed = 3;
            unit.SetP(Pop, false);
        });
    }
}
