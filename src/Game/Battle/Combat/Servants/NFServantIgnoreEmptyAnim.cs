using System.Numerics;

namespace Keepfall.Game;

/// <summary>A servant that forwards every animation request to its view, even one without a name, and leaves the speed to the view.</summary>
public sealed class NFServantIgnoreEmptyAnim : NFServant
{
    public override void PlayAnim(string? action, Vector3 angle, bool isLoop, bool isStop, float playSpeed)
    {
        try
        {
            RaisePlayAnim(action ?? "", angle, isLoop, isStop, 0);
        }
        catch (Exception e)
        {
            Log.Error(this, e);
        }
    }
}
