namespace Keepfall.Game;

/// <summary>The pinwheel: its blades turn and its gusts show only while it blows.</summary>
[Needs("X方向长度", "Y方向长度", Blowing)]
public sealed class NFActionMount_02540Control : MachineScript
{
    const string Blowing = "吹风中";

    /// <summary>The wind, one world unit square.</summary>
    public SceneObject showWindObj = null!;

    protected override void Begin()
    {
        base.Begin();
        showWindObj.Transform.LocalScale = new(Need<float>("X方向长度"), Need<float>("Y方向长度"), 1);
        EachStep(() => Blow(Need<bool>(Blowing)));
    }

    protected override void LogicStopped(bool stopped) => Blow(!stopped && Need<bool>(Blowing));

    protected override void End() => showWindObj.Live()?.Active = false;

    void Blow(bool on)
    {
        showWindObj.Active = on;
        sa?.Playing(IdleTrack)?.Speed = on ? 1 : 0;
    }
}
