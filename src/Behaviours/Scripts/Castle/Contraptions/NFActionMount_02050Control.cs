namespace Keepfall.Game;

/// <summary>The energy jar. Its animation is paused and serves as a gauge: the script sets its time to the share of the charge that the tree reports.</summary>
[Needs("eachtimeinterval")]
public sealed class NFActionMount_02050Control : MachineScript
{
    Playback? charge;

    protected override bool Flinches(float damage) => true;

    protected override void Begin()
    {
        sa?.ClearAll();
        sa?.Speed = 1;
        charge = sa?.Play(IdleTrack, "attack");
        charge?.Speed = 0;
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "nowEnergy") charge?.Time = Need<float>(tree, "冷却时间") / Need<float>("eachtimeinterval") * charge.Last;
        if (name != "addEnergy") return;
        charge?.Time = 0;
        CastleCoreWidget.instance?.AddEnergy(1, unit.heart!.Position);
    }

    protected override void LogicStopped(bool stopped) => sa?.Speed = stopped ? 0 : 1;

    protected override void End() => sa?.Speed = 1;
}
