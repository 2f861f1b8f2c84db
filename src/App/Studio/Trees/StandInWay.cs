using Keepfall.Game;

namespace Keepfall.Studio;

/// <summary>A way that waits for an event. Here it waits for a click.</summary>
sealed class StandInWay : NFTransition, IStandIn
{
    [NFParam] public string playsFor = "";
    [NFParam] public string parameters = "";

    public string PlaysFor => playsFor.Replace("NFT_", "");

    public string Parameters => parameters;

    public override void Init(NFAction start, NFAction end, NFUnit unit, NFTransitionInfo info, NFActionTree tree)
    {
        base.Init(start, end, unit, info, tree);
        simpleTrans = false;
    }

    public override void Check(bool eventCheck) { }
}
