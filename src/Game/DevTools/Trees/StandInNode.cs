/*
 * Takes the place of a node whose class StandIns can't find as an NFAction: it keeps that class
 * name and its parameters as text, and MyStart sets when it stops.
 */
namespace Keepfall.Game;

/// <summary>A node that takes a moment and does nothing.</summary>
public sealed class StandInNode : NFActionParam, IStandIn
{
    const float Moment = .6f;

    [NFParam] public string playsFor = "";
    [NFParam] public string parameters = "";

    public string PlaysFor => TreeGraphNode.ShortName(playsFor);

    public string Parameters => parameters;

    public override void MyStart(object? arg)
    {
        base.MyStart(arg);
        stopTime = QelFixedUpdateManager.time + Moment;
    }
}
